using static Yorunami.Client.TutorialViewController;

namespace Yorunami.Client;

/// <summary>
/// The third guide to the raid. It comes when the player sees the wall of monitors for the first time, and shows the ranking
/// and the pages about the event.
/// </summary>
public sealed class TutorialRaidEventLogic3 : RaidGuide
{
    private const string Ranking = Wall + "right/btn2";

    public static TriggerItem CreatTrigger() => new()
    {
        type = FriendlyType.raidEvent3,
        triggerEventType = GlobalEventType.OnViewShow,
        triggerHandel = (_, sent) => FirstIs<RaidEventView>(sent),
        createLogic = () => new TutorialRaidEventLogic3(),
    };

    public override void UpdateLogic()
    {
        WaitForScreenWith(Ranking);
        Guide.Scene("tutorial_raid_0301");
        Flash(Ranking, CircleSeconds);
        Guide.Scene("tutorial_raid_0302");

        AddStep().SetCheckOkDo(() => Inst.DoGuide(GuidePageType.raidStep3, fonce: true));
        AddStep().SetGlobalEvent(GlobalEventType.OnMonoDisable, FirstIs<TutorialGuideView>);
        Guide.Start(End);
    }

    public override void End()
    {
        base.End();

        // Lets the fourth guide begin. If nothing hears this event, the guide begins when the player opens the wall again.
        GlobalEvent.inst.Dispatch(GlobalEventType.OnViewShow, GameView.TryGetView<RaidEventView>());
    }
}
