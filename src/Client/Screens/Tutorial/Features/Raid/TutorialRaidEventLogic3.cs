using static Yorunami.Client.TutorialViewController;

namespace Yorunami.Client;

/// <summary>At the first sight of the wall of monitors: the ranking, and the pages about the event.</summary>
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
        BeginAt(Ranking);
        Guide.Scene("tutorial_raid_0301");
        Flash(Ranking, CircleSeconds);
        Guide.Scene("tutorial_raid_0302");
        Beat().SetCheckOkDo(() => Inst.DoGuide(GuidePageType.raidStep3, fonce: true));
        Beat().SetGlobalEvent(GlobalEventType.OnMonoDisable, FirstIs<TutorialGuideView>);
        Guide.Start(End);
    }

    // No trigger listens at this moment, so the fourth guide waits for a later opening.
    public override void End()
    {
        base.End();
        GlobalEvent.inst.Dispatch(GlobalEventType.OnViewShow, GameView.TryGetView<RaidEventView>());
    }
}
