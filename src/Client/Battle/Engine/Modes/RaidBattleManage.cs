namespace Yorunami.Client;

/// <summary>A fight against a raid boss, within its time limit.</summary>
public sealed class RaidBattleManage : StoryBattleManage
{
    public RaidEventData raidData => Fight.data;

    /// <summary>What is left of the boss after this player's hits.</summary>
    public int BossHp => Math.Max(Fight.bossHp - raidData.hitHp, 0);

    public bool isTimeOver { get; private set; }

    private BattleRaidEventQuestData Fight => (BattleRaidEventQuestData)battleData.questData;

    protected override BattleModel Model => BattleModel.RaidBoss;

    protected override string? Music => battleData.questData.bgSound;

    public void TimerOutEvent()
    {
        if (Queue is { isGameOver: true })
        {
            return;
        }

        isTimeOver = true;
        raidData.isWin = false;
        LoseFinishBattle();
    }

    protected override void StartBattle()
    {
        raidData.CleanBattleCache();
        RaidBossManager.GetInstance().nowTimer = MasterDataManage.Require<MRaidBoss>(raidData.bossId).battle_duration_seconds;
        Hud.raidBossBloodBarPanel.SetTimerCallBacn(TimerOutEvent);
        base.StartBattle();
    }
}
