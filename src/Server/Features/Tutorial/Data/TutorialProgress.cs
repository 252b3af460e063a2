using System.Text.Json.Serialization;

namespace Yorunami.Server;

[Stored("Tutorial")]
internal sealed class TutorialProgress
{
    /// <summary>As <see cref="TutorialSteps"/> counts it.</summary>
    [JsonInclude]
    public int Step { get; private set; }

    /// <summary>A flag for each feature guide that is done.</summary>
    public int GuideStep { get; set; }

    public string SeenPages { get; set; } = "";

    [JsonInclude, Time(TimeKind.Moment)]
    public long EndTime { get; private set; }

    /// <summary>What is finished stays finished, also when an earlier step is reported late.</summary>
    public void Reach(int step, long now)
    {
        if (Step != TutorialSteps.Finished)
        {
            Step = step == TutorialSteps.Finished || Step == 0 ? step : Step & step;
            EndTime = step == TutorialSteps.Finished ? now : 0;
        }
    }
}
