using System.Text.Json.Serialization;

namespace Yorunami.Server;

[Stored("Tutorial")]
internal sealed class TutorialProgress
{
    /// <summary>
    /// The stages of the main tutorial that are still due, with one flag for each, or a special value of
    /// <see cref="TutorialSteps"/>.
    /// </summary>
    [JsonInclude]
    public int Step { get; private set; }

    /// <summary>The guides of features that are done, as one flag for each.</summary>
    public int GuideStep { get; set; }

    /// <summary>The explanations that the player has seen, as a text that only the client reads.</summary>
    public string SeenPages { get; set; } = "";

    /// <summary>When the player has finished the main tutorial, or 0.</summary>
    [JsonInclude, Time(TimeKind.Moment)]
    public long EndTime { get; private set; }

    /// <summary>
    /// Notes a step that the player has reached. Stages that were done before stay done, even if the client reports an earlier
    /// step late.
    /// </summary>
    public void Reach(int step, long now)
    {
        if (Step == TutorialSteps.Finished) return;

        var isFinished = step == TutorialSteps.Finished;
        var isFirst = Step == 0;
        EndTime = isFinished ? now : 0;

        // Between two steps, a stage stays due only if both have its flag.
        Step = isFinished || isFirst ? step : Step & step;
    }
}
