namespace Yorunami.Client;

// From the first tap to the last panel.
public sealed partial class BattleResultPanelScript
{
    /// <summary>The tutorial knows the steps by these numbers.</summary>
    public const int NoStep = 0, BoxStep = 1, DropStep = 2, FinalStep = 3;

    /// <summary>What the next tap shows.</summary>
    public int step { get; private set; }

    /// <summary>A tap counts only while this holds, and uses it up.</summary>
    public bool canNext { get; private set; }

    private bool checkHasReward => brdata is { treasureBoxs.Count: > 0 };

    /// <summary>A tap on the result: it hurries the counting, and once that is over, goes on.</summary>
    public void Continue()
    {
        if (canNext) UiSound.Tap();
        else rankupClick();
        ONclick();
    }

    public void ONclick()
    {
        if (!canNext) return;
        canNext = false;
        panel_2.Withdraw();
        if (step == BoxStep && !checkHasReward) step = FinalStep;
        if (step == FinalStep && TellWinningScene()) return;
        switch (step)
        {
            case BoxStep: OpenBoxes(); break;
            case DropStep: ShowDrops(); break;
            case FinalStep: ShowFinalPanel(); break;
        }

        EngineEventManager.Post(EngineEventType.OnBattleResultPanelONclick, step);
    }

    public void keepItem()
    {
        UiSound.Tap();
        sellItem();
    }

    /// <summary>Leaves the drop list; what is still in it is kept.</summary>
    public void sellItem() => GoTo(FinalStep);

    private void AwaitFirstTap()
    {
        (step, canNext) = (isWin && quest.ShowsDrops ? BoxStep : FinalStep, true);
        panel_2.Invite(opensBoxes: step == BoxStep && checkHasReward);
    }

    private void GoTo(int next)
    {
        // A late reply must not show the last panel a second time.
        if (step == FinalStep && !canNext) return;
        (step, canNext) = (next, true);
        ONclick();
    }

    private void OpenBoxes()
    {
        panel_3.Open(brdata!.treasureBoxs, bgImage.Cheer);
        panel_4.setRewordPanelData(brdata.treasureBoxs);
        Delay(animationPlayOver, BoxOpening.Seconds);
    }

    private void animationPlayOver() => GoTo(DropStep);

    private void ShowDrops()
    {
        panel_3.Owner.SetActive(false);
        panel_4.Owner.SetActive(true);
        UiSound.Play("_09_Reward");
    }

    private void OnSellItemSuccessEvent()
    {
        if (step != DropStep) return;
        panel_4.RemoveSold();
        if (panel_4.rewardItemNum == 0) GoTo(FinalStep);
    }

    /// <summary>Once, on whichever way the player comes to the last panel.</summary>
    private bool TellWinningScene()
    {
        var label = nowNovraName;
        if (!isWin || string.IsNullOrEmpty(label)) return false;
        nowNovraName = null;
        NovraManager.Instance.start(label, onItemShowClick);
        return true;
    }

    private void onItemShowClick()
    {
        if (this == null) return;
        canNext = true;
        ONclick();
    }

    private void ShowFinalPanel()
    {
        panel_1.Show(quest, brdata!, isWin, kept: brdata!.treasureBoxs.Where(box => !panel_4.HasSold(box)));
        panel_2.Owner.SetActive(false);
        panel_3.Owner.SetActive(false);
        panel_4.Owner.SetActive(false);
        GlobalEvent.inst.Dispatch(GlobalEventType.TutorialWaitSomething, this);
        CheckRaidBoss(brdata);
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
        boss.remainderBlood = boss.baseData?.mEnemy.hp ?? 0;
        RaidEventManager.GetInstance().NewRaidBoss(boss);
        ResoucesManage.LoadPrefab(PrefabPaths.RAID_RANKBATTLE_TRIGGER, Owner)?.Get<RaidBattleTrigger>()?.Init(boss);
    }
}
