using static Yorunami.Client.TutorialViewController;

namespace Yorunami.Client;

/// <summary>
/// The guide to the arena. It comes when the player has reached the rank that opens the arena, and leads from the home screen
/// through the choice of battle modes to the arena's team.
/// </summary>
public sealed class TutorialArenaLogic : TutorialFeatureLogic
{
    private const string BattleButton = "MyPagePanel/Content/Left_Bottom/BattleBtn";
    private const string ArenaCard = "BattleModelSelectedUI/RotationScenePanel/UpCont/Arena";
    private const string EditButton = "ArenaStandbyUI/BtnCont/EditBtn";
    private const float SecondsFromUnlockingToNews = 0.1f;

    // The new rank triggers the guide. After that, the guide waits until the player is at home.
    public static TriggerItem CreateTrgger() => new()
    {
        type = FriendlyType.arena,
        triggerEventType = GlobalEventType.OnRankUp,
        triggerHandel = (_, ranks) => IsOpeningRankReached(ranks),

        // If the reply to the victory was lost, there was no event for the new rank.
        triggerEventTypeArr = [GlobalEventType.OnViewShow],
        triggerHandelArr = [(_, shown) => FirstIs<MyPage>(shown) && WasRankMissed()],
        showEventType = GlobalEventType.OnViewShow,
        showHandel = (_, shown) => FirstIs<MyPage>(shown) && IsTimeToTell(),
        createLogic = () => new TutorialArenaLogic(),
    };

    // Null when a new account gets its first rank.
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
        AddStep().SetTimeDelay(SecondsFromUnlockingToNews);
        Tell(LanguageManager.Get("jjckaifangle"));

        // The animation has left the lock's empty cover on the button.
        Guide.Press(BattleButton, "guideArenaModes")
            .SetCheckOkDo(() => TutorialView.Find(BattleButton + "/btnMask")!.Owner.SetActive(false));

        SceneOnNextScreen("tutorial_BattleMode");

        // The card isn't a button, so the step itself has to pass the press on.
        PressInPlace(ArenaCard, "guideArenaCard")
            .SetClickEndCall(() => Part<BattleModelSelectItem>(ArenaCard).OnPointerClick());
        SceneOnNextScreen("tutorial_HighSpeedBattle");

        // The player may skip this last press by clicking beside the button twice. A single click isn't enough, because the
        // player may have missed the button by accident.
        var edit = PressInPlace(EditButton, "guideArenaTeam");
        edit.SetCheckOkDo(() => AfterClickBeside(() => AfterClickBeside(edit.End)));
        Guide.Start(() => EndWithPages(GuidePageType.arena));
    }

    // The rank before is 0 when the account is new.
    private static bool IsOpeningRankReached(object?[] ranks) =>
        ranks is [int before and not 0, int now, ..] && before < OpeningRank && now >= OpeningRank;

    private static bool WasRankMissed() =>
        DataManage.Player.rank >= OpeningRank && !Inst.isExFriendlyTutorial(FriendlyType.arena);

    // The arena is closed for an hour on Sunday night, and its card opens nothing then. ArenaIsOpen returns how many minutes are
    // left of this hour, or 0 if the arena is open.
    private static bool IsTimeToTell() =>
        IsHomeAtRest && PlayerData.isOpenArena && GameTimeManager.GetInstance().ArenaIsOpen() <= 0;

    private static void AfterClickBeside(Action act) => View.SetBgAction(act, autoDes: true);

    private static T Part<T>(string path) where T : Component => TutorialView.Find(path)!.Owner.Get<T>()!;

    private ClickBtnMachine.MItem PressInPlace(string path, string wordKey) => Guide.Press(path, wordKey).SetNotCloneBtn(true);
}
