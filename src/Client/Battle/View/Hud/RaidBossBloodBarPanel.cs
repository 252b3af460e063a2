namespace Yorunami.Client;

/// <summary>The raid boss's bar and the time left to fight it.</summary>
public sealed class RaidBossBloodBarPanel(BattleCountdown countdown)
{
    /// <summary>What is left of the boss after this player's hits.</summary>
    public int BossHp =>
        BattleManage.Running is RaidBattleManage { raidData: var boss } ? Math.Max(boss.surHp - boss.hitHp, 0) : 0;

    /// <summary>Starts the raid's countdown.</summary>
    public void SetTimerCallBacn(Action callBack)
    {
        var raid = RaidBossManager.GetInstance();
        countdown.Start(raid.nowTimer, callBack, left => raid.nowTimer = left);
    }
}
