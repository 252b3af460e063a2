using static Yorunami.Client.TutorialViewController;

namespace Yorunami.Client;

/// <summary>Leads from home, after the rank that opens the arena, through the ring of modes to the arena's team.</summary>
public sealed class TutorialArenaLogic : TutorialFeatureLogic
{
    private const string BattleButton = "MyPagePanel/Content/Left_Bottom/BattleBtn";
    private const string ArenaCard = "BattleModelSelectedUI/RotationScenePanel/UpCont/Arena";
    private const string EditButton = "ArenaStandbyUI/BtnCont/EditBtn";
    private const float Moment = 0.1f;

    public static TriggerItem CreateTrgger() => new()
    {
        type = FriendlyType.arena,
        triggerEventType = GlobalEventType.OnRankUp,
        triggerHandel = (_, ranks) => ranks is [int before and not 0, int now, ..] && before < OpeningRank && now >= OpeningRank,

        // Nobody has seen the rank rise if the answer to the victory was lost.
        triggerEventTypeArr = [GlobalEventType.OnViewShow],
        triggerHandelArr = [(_, shown) =>
            FirstIs<MyPage>(shown) && DataManage.Player.rank >= OpeningRank && !Inst.isExFriendlyTutorial(FriendlyType.arena)],
        showEventType = GlobalEventType.OnViewShow,

        // In the closing hour the arena's card opens nothing.
        showHandel = (_, shown) =>
            FirstIs<MyPage>(shown) && IsHomeAtRest && PlayerData.isOpenArena && GameTimeManager.GetInstance().ArenaIsOpen() <= 0,
        createLogic = () => new TutorialArenaLogic(),
    };

    // A registration sets the rank before there are system parameters.
    private static int? OpeningRank => DataManage.GetInstance().systemInfoData?.arenaPvpRankCondition;

    public override void StartLogic()
    {
        View.SetViewTop();
        PlayAm(UpdateLogic);
    }

    public void PlayAm(Action act) =>
        new UnlockAnimation(Part<GameImage>(BattleButton), hasRipple: false).Play("MyPageUI", "battleModeRelease", act);

    public override void UpdateLogic()
    {
        Beat().SetTimeDelay(Moment);
        Tell(LanguageManager.Get("jjckaifangle"));
        Guide.Press(BattleButton, "guideArenaModes")
            .SetCheckOkDo(() => TutorialView.Find(BattleButton + "/btnMask")!.Owner.SetActive(false));
        Guide.Scene("tutorial_BattleMode").SetEventStr(EngineEventType.OnChangeViewEnd);
        Guide.Press(ArenaCard, "guideArenaCard").SetNotCloneBtn(true)
            .SetClickEndCall(() => Part<BattleModelSelectItem>(ArenaCard).OnPointerClick());
        Guide.Scene("tutorial_HighSpeedBattle").SetEventStr(EngineEventType.OnChangeViewEnd);
        var edit = Guide.Press(EditButton, "guideArenaTeam").SetNotCloneBtn(true);

        // The first click beside the button has missed it; the second means to go on without it.
        edit.SetCheckOkDo(() => View.SetBgAction(() => View.SetBgAction(edit.End, autoDes: true), autoDes: true));
        Guide.Start(() => EndWithPages(GuidePageType.arena));
    }

    private static T Part<T>(string path) where T : Component => TutorialView.Find(path)!.Owner.Get<T>()!;
}
