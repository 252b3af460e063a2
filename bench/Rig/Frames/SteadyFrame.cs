namespace Yorunami.Bench;

/// <summary>The middle frame of a scene that stays much the same, beside its <see cref="BareReplay"/>.</summary>
public abstract class SteadyFrame : Series
{
    protected virtual string? ProfileFolder => null;

    public sealed override IEnumerable<Report> Measure(string filter, Share share)
    {
        using var host = Windows.OpenHost(ProfileFolder);
        SetUp(host);
        Timing.WarmUp(host.Step);
        return [Report.OfFrames(Name, new BareReplay().Beside(() => Timing.Once(host.Step), samples: 200))];
    }

    protected abstract void SetUp(WindowHost host);
}
