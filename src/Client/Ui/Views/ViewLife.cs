using static Yorunami.Client.ViewStage;

namespace Yorunami.Client;

/// <summary>The stage of a view's life, from its creation to its end, and the rules by which stages follow each other.</summary>
public sealed class ViewLife
{
    public ViewStage Stage { get; private set; }

    /// <summary>When the present stage began, in seconds of unscaled time.</summary>
    public double Since { get; private set; } = Clock.UnscaledTime;

    public Opening Opening { get; private set; } = new();

    /// <summary>
    /// Changes the stage, and returns true. If the next stage can't follow the present one, this logs an error and returns false.
    /// </summary>
    public bool Enter(ViewStage next)
    {
        if (!MayFollow(next))
        {
            EngineLog.Error($"A view can't become {next} when it is {Stage}");
            return false;
        }

        if (next != Stage)
        {
            Stage = next;
            Since = Clock.UnscaledTime;
        }

        // The stages are in order: from Leaving on, the view is closed. A new view that isn't open yet doesn't count as closed.
        if (next >= Leaving) Opening.IsOver = true;
        else if (Opening.IsOver) Opening = new Opening();
        return true;
    }

    private bool MayFollow(ViewStage next) => next switch
    {
        // A view whose object was kept is about to be opened again. A new view is Made from the start.
        Made => Stage is Resting,

        // A closed view can be opened again even while it is still disappearing.
        Awaited => Stage is Made or Leaving or Resting,

        // A covered view appears again when the view above it is closed.
        Arriving => Stage is < Leaving,
        Shown => Stage is Arriving,
        Covered => Stage is Arriving or Shown or Covered,
        Leaving => Stage is < Leaving,
        Resting => Stage is not Gone,
        _ => true,
    };
}
