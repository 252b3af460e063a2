using static Yorunami.Client.TutorialViewController;

namespace Yorunami.Client;

/// <summary>
/// The fourth guide to the raid. It comes when there are rewards to collect. It shows what earns rewards, how to collect them,
/// and that there are also rewards for points.
/// </summary>
public sealed class TutorialRaidEventLogic4 : RaidGuide
{
    private const string AwardTab = Wall + "tab/2", AwardButton = Wall + "scrollView/Viewport/content/item(Clone)/btnAward";

    private const int FoundMark = 1, FoughtMark = 2, LastBlowMark = 3;

    public static TriggerItem CreatTrigger() => new()
    {
        type = FriendlyType.raidEvent4,
        triggerEventType = GlobalEventType.OnViewShow,
        triggerHandel = (_, sent) => FirstIs<RaidEventView>(sent)
            && Inst.IsCompleteTutorial(FriendlyType.raidEvent3),
        createLogic = () => new TutorialRaidEventLogic4(),
    };

    public override void UpdateLogic()
    {
        WaitForScreenWith(AwardTab);
        Guide.Scene("tutorial_raid_0401");
        Guide.Press(AwardTab, "guideRaidAwardTab", handFromBelow: true);

        // The tab's list comes from the server, and posts this event when it is shown.
        ShowMark(FoundMark).SetGlobalEvent(GlobalEventType.TutorialWaitSomething, FirstIs<BossReport>);
        Guide.Scene("tutorial_raid_0402");
        ShowMark(FoughtMark);
        Guide.Scene("tutorial_raid_0403");
        ShowMark(LastBlowMark);
        Guide.Scene("tutorial_raid_0404");

        // The mask goes, so that the player can close the window with the rewards. It comes back when the window has closed.
        Guide.Press(AwardButton, "guideRaidCollect", handFromBelow: true).SetClickEndCall(() => View.SetMask(false));
        Guide.Scene("tutorial_raid_0405")
            .SetGlobalEvent(GlobalEventType.OnMonoDestroy, FirstIs<AwardListView>).SetCheckOkDo(() => View.SetMask(true));
        Guide.Press(Wall + "right/btn3", "guideRaidPoints");
        Guide.Scene("tutorial_raid_0406");
        Guide.Start(End);
    }

    public override void StartLogic()
    {
        View.SetViewTop();

        // If an earlier raid request is still waiting for its reply, GetData sends nothing and returns null. Then no step
        // follows, and after two seconds TutorialWatchdog ends the guide.
        RaidEventManager.GetInstance().GetData(SceneConstant.UIContainer, RaidEventStatus.canGetAward, pageIndex: 1)
            ?.Then(GoOnIfAny).Refused(Fail);
    }

    public void Fail()
    {
        if (Inst.curLogic == this) Inst.Interrupt();
    }

    private void GoOnIfAny(RaidEventApi answer)
    {
        if (answer.Bosses.Count == 0) Fail();
        else if (Inst.curLogic == this) UpdateLogic();
    }

    private ClickBtnMachine.MItem ShowMark(int mark) => Flash($"{AwardButton}/{mark}", CircleSeconds, snug: true);
}
