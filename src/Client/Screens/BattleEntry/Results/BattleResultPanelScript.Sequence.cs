namespace Yorunami.Client;

// What the player sees between the server's answer and the last panel. The methods stand in the order in which they are called.
// The panels appear in this order: panel_2 counts what was won, panel_3 opens the treasure boxes, panel_4 lists their contents,
// and panel_1 comes last.
public sealed partial class BattleResultPanelScript
{
    public const int BoxStep = 1, DropStep = 2, FinalStep = 3;

    private Completion? tap;

    private Completion? dropsClosed;

    /// <summary>
    /// How far the result has come: 0 while money and experience are counted. After that it is the step that is shown, or that
    /// the next tap will show.
    /// </summary>
    public int step { get; private set; }

    /// <summary>Whether a tap on the result now leads to the next step.</summary>
    public bool canNext => tap is { IsDone: false };

    private bool isRankUp => DataManage.Player.rank > brdata?.player_beforRank;

    private bool isFirstClear => brdata is { firstClearItems.Count: > 0 };

    private bool checkHasReward => brdata is { treasureBoxs.Count: > 0 };

    // The label of the scene that follows a first victory, or null. If the quest was cleared before, it has no Scenes.
    private string? nowNovraName => isWin ? quest.Scenes?.novraWin : null;

    /// <summary>
    /// Called when the player taps the result. A tap during the counting ends the counting. A later tap leads to the next step.
    /// </summary>
    public void Continue()
    {
        if (!canNext)
        {
            rankupClick();
            return;
        }

        UiSound.Tap();
        ONclick();
    }

    public void ONclick() => tap?.Complete();

    public void rankupClick() => panel_2.Skip();

    /// <summary>Leaves the list of drops. The player keeps all that is still in it.</summary>
    public void keepItem()
    {
        UiSound.Tap();
        LeaveDrops();
    }

    private void LeaveDrops() => dropsClosed?.Complete();

    private IEnumerable<Wait> SetBattleResultData(BattleResultData result)
    {
        // First a banner over the stage announces the victory or the defeat.
        StepMaskAnimadion();
        yield return Wait.Seconds(isWin ? EndingBanner.VictorySeconds : EndingBanner.DefeatSeconds);

        // Then the sheet fades in, and counts what was won.
        OpenUIAnimationStep04();
        if (isFirstClear) NoteFirstClear();
        var counting = StartRoutine(panel_2.Count(result));
        if (BattleData.GetInstance().isPVP)
        {
            // Only a developer's test can lead here, because matches have another result screen.
            yield return Wait.Seconds(RevealSeconds);
        }
        else
        {
            yield return Wait.For(counting);
            yield return Wait.For(expBarMoveComplete(result));
            yield return Wait.For(AwaitTap());
            if (step == BoxStep) yield return Wait.For(ShowDrops(result.treasureBoxs));
        }

        step = FinalStep;
        yield return Wait.For(TellWinningScene());
        ShowFinalPanel(result);
    }

    private void StepMaskAnimadion()
    {
        banner.Show(isWin, isWin ? Summary() : "");
        InitTitle();
    }

    private void InitTitle()
    {
        var isTutorial = TutorialStage is TutorialViewController.MType.battleTutorial or TutorialViewController.MType.makeTeam;
        var questTitle = $"{quest.Caption.Place} {quest.Caption.Title}".Trim();
        bgImage.titleTxt.Value = isTutorial ? LanguageManager.Get(FirstBattleTitleKey) : questTitle;
    }

    private void OpenUIAnimationStep04()
    {
        bgImage.FadeIn(RevealSeconds, initPanel);
        panel_2.FadeIn(RevealSeconds);
        banner.StepAside(bgImage.stamp);
    }

    // The backdrop hides the stage now, so the stage needn't be drawn any more.
    private void initPanel() => CameraManage.GetInstance().GetBattleCamera()?.Enabled = false;

    private void NoteFirstClear()
    {
        GlobalEvent.inst.Dispatch(GlobalEventType.FirstClear);
        panel_1.OpenedDistrict = (quest as ChosenStoryQuest)?.NoteFirstClear();
    }

    // Shows the popups for a new rank and for a first clear, each until the player has closed it.
    private IEnumerable<Wait> expBarMoveComplete(BattleResultData result)
    {
        if (isRankUp)
        {
            var closed = ShowRankUp(result);
            if (closed is not null) yield return Wait.For(closed);
        }

        if (isFirstClear)
        {
            var closed = ShowFirstClear(result);
            if (closed is not null) yield return Wait.For(closed);
        }
    }

    // This method and the next one return null if the popup couldn't be opened.
    private Completion? ShowRankUp(BattleResultData result)
    {
        panel_2.ShowRankUp();
        UiSound.Play("39_RankUp");

        return RankUpAnima.Open(DataManage.Player.rank, result.dropCoin, Owner);
    }

    private Completion? ShowFirstClear(BattleResultData result)
    {
        panel_2.rewards.ShowFirstClear(result.firstClearItems!);
        return FirstClearRewardAnima.Open(result.firstClearItems!);
    }

    private IEnumerable<Wait> AwaitTap()
    {
        var showsBoxes = isWin && quest.ShowsDrops && checkHasReward;
        step = showsBoxes ? BoxStep : FinalStep;
        panel_2.ShowContinueButton(opensBoxes: step == BoxStep);
        tap = new Completion();
        yield return Wait.For(tap);
        panel_2.HideContinueButton();
    }

    private IEnumerable<Wait> ShowDrops(List<TreasureBoxData> boxes)
    {
        panel_3.Open(boxes, bgImage.Cheer);
        panel_4.setRewordPanelData(boxes);
        TellStep();
        yield return Wait.Seconds(BoxOpening.Seconds);
        dropsClosed = new Completion();
        animationPlayOver();
        yield return Wait.For(dropsClosed);
    }

    // Lists the contents of the boxes, which have opened.
    private void animationPlayOver()
    {
        step = DropStep;
        panel_3.Owner.SetActive(false);
        panel_4.Owner.SetActive(true);
        UiSound.Play("_09_Reward");
        TellStep();
    }

    private void OnSold(ResultItemRewardScript drop)
    {
        // The server's answer may come after the player has left the list.
        if (step != DropStep) return;
        panel_4.RemoveSold(drop);
        if (panel_4.rewardItemNum == 0) LeaveDrops();
    }

    private Completion TellWinningScene()
    {
        var told = new Completion();
        OwedScenes.Play(nowNovraName, told.Complete);
        return told;
    }

    private void ShowFinalPanel(BattleResultData result)
    {
        panel_1.Show(quest, result, isWin, unsoldBoxes: result.treasureBoxs.Where(box => !panel_4.HasSold(box)));
        panel_2.Owner.SetActive(false);
        panel_3.Owner.SetActive(false);
        panel_4.Owner.SetActive(false);
        GlobalEvent.inst.Dispatch(GlobalEventType.TutorialWaitSomething, this);
        CheckRaidBoss(result);
        TellStep();
    }

    // Presents the raid boss that the player has found in the battle, if there is one.
    private void CheckRaidBoss(BattleResultData result)
    {
        var isGuided = TutorialViewController.Inst.curLogic is not null;
        if (result.NewRaidBossId == 0 || isGuided) return;

        var player = DataManage.Player;
        var boss = new RaidEventData(result.NewRaidBossId)
        {
            id = result.foundRecordId ?? "",
            endTime = result.raidBossEndTime,
            finderId = player.playerId,
            finderName = player.name,
            finderIcon = player.snsIconUrl,
            finderGender = player.gender,
        };

        // The player may have looked at the result for so long that the boss has gone.
        if (boss.SurTime <= 0) return;
        boss.remainderBlood = boss.baseData?.mEnemy.hp ?? 0;
        RaidEventManager.GetInstance().NewRaidBoss(boss);
        ResoucesManage.LoadPrefab(PrefabPaths.RAID_RANKBATTLE_TRIGGER, Owner)?.Get<RaidBattleTrigger>()?.Init(boss);
    }

    // The tutorial waits for these events.
    private void TellStep() => EngineEventManager.Post(EngineEventType.OnBattleResultPanelONclick, step);
}
