using static Yorunami.Client.ViewStage;

namespace Yorunami.Client;

/// <summary>Where a view is in its life. Only <see cref="Enter"/> changes that, and everything else reads it from here.</summary>
public sealed class ViewLife
{
    public ViewStage Stage { get; private set; }

    /// <summary>When that stage began, in unscaled time.</summary>
    public double Since { get; private set; } = Clock.UnscaledTime;

    public Opening Opening { get; private set; } = new();

    /// <summary>False, with an error in the log, when the stage can't follow the present one.</summary>
    public bool Enter(ViewStage next)
    {
        if (!MayFollow(next))
        {
            EngineLog.Error($"A view can't become {next} when it is {Stage}");
            return false;
        }
        if (next != Stage) (Stage, Since) = (next, Clock.UnscaledTime);
        if (next >= Leaving) Opening.IsOver = true;
        else if (Opening.IsOver) Opening = new Opening();
        return true;
    }

    // Whoever keeps a closed view may open it again without asking the pool, also while it is leaving.
    private bool MayFollow(ViewStage next) => next switch
    {
        Made => Stage is Resting,
        Awaited => Stage is Made or Leaving or Resting,
        Arriving => Stage is < Leaving,
        Shown => Stage is Arriving,
        Covered => Stage is Arriving or Shown or Covered,
        Leaving => Stage is < Leaving,
        Resting => Stage is not Gone,
        _ => true,
    };
}
