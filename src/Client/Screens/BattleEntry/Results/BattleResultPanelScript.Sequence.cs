namespace Yorunami.Client;

// All that the player sees between the server's answer and the last panel, from top to bottom.
public sealed partial class BattleResultPanelScript
{
    /// <summary>The tutorial knows the steps by these numbers.</summary>
    public const int BoxStep = 1, DropStep = 2, FinalStep = 3;

    private Completion? tap, listLeft;

    /// <summary>What is shown now, or by the next tap.</summary>
    public int step { get; private set; }

    /// <summary>A tap on the result leads on.</summary>
    public bool canNext => tap is { IsDone: false };

    private bool isRankUp => DataManage.Player.rank > brdata?.player_beforRank;

    private bool isFirstClear => brdata is { firstClearItems.Count: > 0 };

    private bool checkHasReward => brdata is { treasureBoxs.Count: > 0 };

    /// <summary>The scene that a first victory tells, if any.</summary>
    private string? nowNovraName => isWin ? quest.Scenes?.novraWin : null;

    /// <summary>A tap on the result: it hurries the counting, and once that is over, goes on.</summary>
    public void Continue()
    {
        if (canNext) UiSound.Tap();
        else rankupClick();
        ONclick();
    }

    public void ONclick() => tap?.Complete();

    /// <summary>Ends the counting at once.</summary>
    public void rankupClick() => panel_2.Skip();

    public void keepItem()
    {
        UiSound.Tap();
        LeaveDrops();
    }

    /// <summary>What is still in the list is kept.</summary>
    private void LeaveDrops() => listLeft?.Complete();

    private IEnumerable<Wait> SetBattleResultData(BattleResultData result)
    {
        // Victory or defeat, over the stage.
        StepMaskAnimadion();
        yield return Wait.Seconds(isWin ? EndingBanner.VictorySeconds : EndingBanner.DefeatSeconds);

        // The sheet fades in and counts. A match goes straight on from there to the last panel.
        OpenUIAnimationStep04();
        if (isFirstClear) NoteFirstClear();
        var counting = StartRoutine(panel_2.Count(result));
        if (BattleData.GetInstance().isPVP)
        {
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
        bgImage.titleTxt.Value = isTutorial ? LanguageManager.Get(TutorialTitle) : $"{quest.Caption.Place} {quest.Caption.Title}".Trim();
    }

    private void OpenUIAnimationStep04()
    {
        bgImage.FadeIn(RevealSeconds, initPanel);
        panel_2.FadeIn(RevealSeconds);
        banner.StepAside(bgImage.stamp);
    }

    // The backdrop hides the stage, which then needn't be drawn.
    private void initPanel() => CameraManage.GetInstance().GetBattleCamera()?.Enabled = false;

    private void NoteFirstClear()
    {
        GlobalEvent.inst.Dispatch(GlobalEventType.FirstClear);
        panel_1.OpenedChapter = (quest as ChosenStoryQuest)?.NoteFirstClear();
    }

    // One popup after the other, each until the player has dismissed it.
    private IEnumerable<Wait> expBarMoveComplete(BattleResultData result)
    {
        if (isRankUp && ShowRankUp(result) is { } rankUpGone) yield return Wait.For(rankUpGone);
        if (isFirstClear && ShowFirstClear(result) is { } firstClearGone) yield return Wait.For(firstClearGone);
    }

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
        step = isWin && quest.ShowsDrops && checkHasReward ? BoxStep : FinalStep;
        panel_2.Invite(opensBoxes: step == BoxStep);
        yield return Wait.For(tap = new Completion());
        panel_2.Withdraw();
    }

    private IEnumerable<Wait> ShowDrops(List<TreasureBoxData> boxes)
    {
        panel_3.Open(boxes, bgImage.Cheer);
        panel_4.setRewordPanelData(boxes);
        TellStep();
        yield return Wait.Seconds(BoxOpening.Seconds);
        listLeft = new Completion();
        animationPlayOver();
        yield return Wait.For(listLeft);
    }

    private void animationPlayOver()
    {
        step = DropStep;
        panel_3.Owner.SetActive(false);
        panel_4.Owner.SetActive(true);
        UiSound.Play("_09_Reward");
        TellStep();
    }

    // A late reply changes nothing any more.
    private void OnSold(ResultItemRewardScript drop)
    {
        if (step != DropStep) return;
        panel_4.RemoveSold(drop);
        if (panel_4.rewardItemNum == 0) LeaveDrops();
    }

    private Completion TellWinningScene()
    {
        var told = new Completion();
        OwedScenes.Tell(nowNovraName, told.Complete);
        return told;
    }

    private void ShowFinalPanel(BattleResultData result)
    {
        panel_1.Show(quest, result, isWin, kept: result.treasureBoxs.Where(box => !panel_4.HasSold(box)));
        panel_2.Owner.SetActive(false);
        panel_3.Owner.SetActive(false);
        panel_4.Owner.SetActive(false);
        GlobalEvent.inst.Dispatch(GlobalEventType.TutorialWaitSomething, this);
        CheckRaidBoss(result);
        TellStep();
    }

    private void CheckRaidBoss(BattleResultData result)
    {
        if (result.NewRaidBossId == 0 || TutorialViewController.Inst.curLogic is not null) return;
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

        // The boxes may have stayed closed for longer than the boss stays.
        if (boss.SurTime <= 0) return;
        boss.remainderBlood = boss.baseData?.mEnemy.hp ?? 0;
        RaidEventManager.GetInstance().NewRaidBoss(boss);
        ResoucesManage.LoadPrefab(PrefabPaths.RAID_RANKBATTLE_TRIGGER, Owner)?.Get<RaidBattleTrigger>()?.Init(boss);
    }

    private void TellStep() => EngineEventManager.Post(EngineEventType.OnBattleResultPanelONclick, step);
}
