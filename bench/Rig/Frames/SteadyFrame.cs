namespace Yorunami.Bench;

/// <summary>
/// Measures the median time of a frame in a scene that stays much the same. The baseline is its <see cref="BareReplay"/>.
/// </summary>
public abstract class SteadyFrame : Series
{
    /// <summary>The profile in which the scene is shown, or null for the gallery's.</summary>
    protected virtual string? ProfileFolder => null;

    public sealed override IEnumerable<Report> Measure(string filter, Share share)
    {
        using var host = Windows.OpenHost(ProfileFolder);
        SetUp(host);
        Timing.WarmUp(host.Step);
        return [Report.OfFrames(Name, new BareReplay().Beside(() => Timing.Once(host.Step), samples: 200))];
    }

    protected abstract void SetUp(RealTimeHost host);
}
