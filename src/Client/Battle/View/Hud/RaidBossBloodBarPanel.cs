namespace Yorunami.Client;

/// <summary>The raid boss's bar and the time left to fight it.</summary>
public sealed class RaidBossBloodBarPanel(BattleCountdown countdown)
{
    public int BossHp => BattleManage.Running is RaidBattleManage raid ? raid.BossHp : 0;

    /// <summary>Starts the raid's countdown.</summary>
    public void SetTimerCallBacn(Action callBack)
    {
        var raid = RaidBossManager.GetInstance();
        countdown.Start(raid.nowTimer, callBack, left => raid.nowTimer = left);
    }
}
