namespace Yorunami.Client;

/// <summary>The result of a quest. It reports to the server, and then shows what the player has won.</summary>
public sealed partial class BattleResultPanelScript : GameView
{
    private const float RevealSeconds = 0.5f;
    private const int SampleQuestId = 110102;

    private const string FirstBattleTitleKey = "屋上-tutorial";

    public bool isWin = true;

    /// <summary>
    /// A developer's way to see this screen without a battle: 1 shows a victory, 0 the real result, any other number a defeat.
    /// </summary>
    public int testInt;

    [Wired] public EndingBanner banner = null!;
    [Wired] public ResultBackdrop bgImage = null!;
    [Wired] public FinalPanel panel_1 = null!;
    [Wired] public ResultSheet panel_2 = null!;
    [Wired] public BoxOpening panel_3 = null!;
    [Wired] public DropList panel_4 = null!;

    /// <summary>A dialog that says that the result couldn't be reported, and offers to try it again.</summary>
    [Wired] public SceneObject unreported = null!;

    private BattleResultAPI? report;
    private ChosenMapQuest quest = null!;

    public BattleResultData? brdata { get; private set; }

    private static MyPageManager Navigation => MyPageManager.GetInstance();

    private static ChosenStoryQuest Sample => new(MasterDataManage.Require<MQuest>(SampleQuestId), IsNew: false);

    private static TutorialViewController.MType TutorialStage => TutorialViewController.Inst.curStep;

    public static void OpenFor(bool isWin) =>
        InstantiateController.Open<BattleResultPanelScript>(PrefabPaths.BATTLE_RESULT_PATH, view => view.isWin = isWin);

    public override void Open()
    {
        base.Open();
        if (testInt != 0) Navigation.Chosen = Sample;
        quest = (ChosenMapQuest)Navigation.Chosen!;
        BattleUIManage.instance?.HideAllUI();
        panel_2.ShowRankBefore();
        banner.gloom.SetActive(!isWin);
        bgImage.Prepare(BattleData.GetInstance(), isWin);

        if (TutorialStage == TutorialViewController.MType.battleTutorial) ShowFirstBattle();
        else if (testInt != 0) ShowSample();
        else Report();
    }

    /// <summary>
    /// Leaves the result for the home screen, which then opens the screen that <see cref="MyPageManager.uiShowType"/> names.
    /// </summary>
    public override void Close()
    {
        if (IsClosed) return;
        BattleSounds.StopBattleMusic();

        var isRestarting = GlobalManager.GetInstance().CheckedIsNewDay(isLeavingFight: true);
        if (!isRestarting) CloseBattleResultPanel();
    }

    public void Report()
    {
        if (report is { IsDone: false }) return;
        unreported.SetActive(false);
        report = this.Ask<BattleResultAPI>(request =>
        {
            if (isWin) request.BattleResultWinRequest(quest);
            else request.BattleResultLostRequest(quest);
        }).Ended(TakeAnswer).Refused(LeaveIfOver);
    }

    public void ReportAgain()
    {
        UiSound.Tap();
        Report();
    }

    private void TakeAnswer(BattleResultAPI sent)
    {
        unreported.SetActive(sent.Result is null && sent.Code != ApiInfoCode.NoBattle);
        if (sent.Result is null) return;
        ShowResult(sent.Result);
        EngineEventManager.Post(EngineEventType.OnBattleEnd);
    }

    // The server may have forgotten the fight, for example because an older copy of its data was restored. Then the player hasn't
    // paid for the fight either.
    private void LeaveIfOver(BattleResultAPI sent)
    {
        if (sent.Code == ApiInfoCode.NoBattle) goMyPage();
    }

    private void ShowFirstBattle() => ShowResult(BattleResultData.OfFirstBattle());

    private static string Summary()
    {
        var battle = BattleManage.GetInstance();
        var turns = LanguageManager.Get("endingTurns", battle?.battleShow?.ActionCount ?? 0);
        var isUnharmed = BattleData.GetInstance().deadMembers.Count == 0 && battle is not { WasRevived: true };
        return isUnharmed ? $"{turns}　　{LanguageManager.Get("endingUnharmed").In(Palette.GoldLight)}" : turns;
    }

    private void ShowSample()
    {
        ShowFirstBattle();

        // The banner is on the screen already. So testInt decides only what the panels after it show.
        isWin = testInt == 1;
    }

    private void ShowResult(BattleResultData result)
    {
        brdata = result;
        StartRoutine(SetBattleResultData(result));
    }

    private void CloseBattleResultPanel()
    {
        MarkClosed();
        StopRoutines();

        // The battle may have ended while a chosen union skill still waited, or while the card of the union skills was turning.
        var skills = SkillManager.GetInstance();
        skills.isWaitUse = false;
        skills.isChangeMove = false;
        SceneConstant.sceneController.Load(SceneEnum.Main, EMTipsType.GAME_MYPAGE);
    }
}
