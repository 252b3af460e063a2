namespace Yorunami.Client;

/// <summary>A fight against a raid boss, within its time limit.</summary>
public sealed class RaidBattleManage : StoryBattleManage
{
    public RaidEventData raidData => Fight.data;

    public bool isTimeOver { get; private set; }

    public RaidBossBloodBarPanel TimeLimit => field ??= new RaidBossBloodBarPanel(Countdown);

    /// <summary>The time runs neither behind the wave title and the boss's entrance nor behind the menu.</summary>
    internal override bool IsTimeHeld => gamePause;

    private BattleRaidEventQuestData Fight => (BattleRaidEventQuestData)battleData.questData;

    protected override BattleModel Model => BattleModel.RaidBoss;

    protected override string? Music => battleData.questData.bgSound;

    /// <summary>The damage done is what the boss lacks: what it heals is taken off again.</summary>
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
        TimeLimit.SetTimerCallBacn(TimerOutEvent);
        base.StartBattle();
    }
}
