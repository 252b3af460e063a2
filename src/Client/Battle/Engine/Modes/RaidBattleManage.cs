namespace Yorunami.Client;

public sealed class RaidBattleManage : StoryBattleManage
{
    public RaidEventData raidData => Fight.data;

    public bool isTimeOver { get; private set; }

    public RaidBossBloodBarPanel BossPanel => field ??= new RaidBossBloodBarPanel(Countdown);

    /// <summary>The countdown stands still whenever the battle is paused, so also until the boss has entered.</summary>
    internal override bool IsCountdownHeld => gamePause;

    private BattleRaidEventQuestData Fight => (BattleRaidEventQuestData)battleData.questData;

    protected override BattleModel Model => BattleModel.RaidBoss;

    protected override string? Music => battleData.questData.bgSound;

    /// <summary>Also notes the damage that the boss has taken. HP that the boss regains are taken off again.</summary>
    public override void UnitAddHP(UnitLogic unitLogic, int hp)
    {
        base.UnitAddHP(unitLogic, hp);
        if (!unitLogic.IsFriendSide) raidData.hitHp = Math.Max(Fight.bossHp - unitLogic.hp, 0);
    }

    public void TimerOutEvent()
    {
        if (Queue is { IsASideDefeated: true }) return;
        isTimeOver = true;
        raidData.isWin = false;
        LoseFinishBattle();
    }

    protected override void StartBattle()
    {
        RaidBossManager.GetInstance().nowTimer = MasterDataManage.Require<MRaidBoss>(raidData.bossId).battle_duration_seconds;

        // This starts the countdown already. It stands still until the fight begins.
        BossPanel.SetTimerCallBacn(TimerOutEvent);
        base.StartBattle();
    }
}
