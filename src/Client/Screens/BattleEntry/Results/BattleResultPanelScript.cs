namespace Yorunami.Client;

/// <summary>
/// The end of a quest. It reports to the server and then leads from the banner through the experience, the boxes and the
/// drops to the last panel, from which the player sets out again.
/// </summary>
public sealed partial class BattleResultPanelScript : GameView
{
    private const float RevealSeconds = 0.5f;

    private const string TutorialTitle = "屋上-tutorial";

    public bool isWin = true;

    /// <summary>For a look at the screen without a battle: 1 is a victory, any other but 0 a defeat.</summary>
    public int testInt;

    [Wired] public EndingBanner banner = null!;
    [Wired] public ResultBackdrop bgImage = null!;
    [Wired] public FinalPanel panel_1 = null!;
    [Wired] public ResultSheet panel_2 = null!;
    [Wired] public BoxOpening panel_3 = null!;
    [Wired] public DropList panel_4 = null!;
    [Wired] public SceneObject unreported = null!;

    private BattleResultAPI? report;
    private ChosenMapQuest quest = null!;

    public BattleResultData? brdata { get; private set; }

    private static MyPageManager Page => MyPageManager.GetInstance();

    private static ChosenStoryQuest Sample => new(MasterDataManage.Require<MQuest>(110102), IsNew: false);

    private static TutorialViewController.MType TutorialStage => TutorialViewController.Inst.curStep;

    public static void OpenFor(bool isWin) =>
        InstantiateController.Open<BattleResultPanelScript>(PrefabPaths.BATTLE_RESULT_PATH, view => view.isWin = isWin);

    public override void Open()
    {
        base.Open();
        if (testInt != 0) Page.Chosen = Sample;
        quest = (ChosenMapQuest)Page.Chosen!;
        BattleUIManage.instance?.HideAllUI();
        panel_2.ShowRankBefore();
        banner.gloom.SetActive(!isWin);
        bgImage.Prepare(BattleData.GetInstance(), isWin);

        if (TutorialStage == TutorialViewController.MType.battleTutorial) ShowFirstBattle();
        else if (testInt != 0) ShowSample();
        else Report();
    }

    /// <summary>Leaves the scene; home then opens what <see cref="MyPageManager.uiShowType"/> names.</summary>
    public override void Close()
    {
        if (IsClosed) return;
        BattleSounds.StopMusic(BattleSounds.QuestMusic);
        if (!GlobalManager.GetInstance().CheckedIsNewDay(isLeavingFight: true)) CloseBattleResultPanel();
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

    // The server knows it no longer, as after its store had to be restored. What it has cost is back.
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
        var skills = SkillManager.GetInstance();
        skills.isWaitUse = skills.isChangeMove = false;
        SceneConstant.sceneController.Load(SceneEnum.Main, EMTipsType.GAME_MYPAGE);
    }
}
