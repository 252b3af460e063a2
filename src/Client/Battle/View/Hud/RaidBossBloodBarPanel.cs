namespace Yorunami.Client;

/// <summary>The time left to fight the raid boss.</summary>
public sealed class RaidBossBloodBarPanel(BattleCountdown countdown)
{
    /// <summary>Starts the raid's countdown.</summary>
    public void SetTimerCallBacn(Action callBack)
    {
        var raid = RaidBossManager.GetInstance();
        countdown.Start(raid.nowTimer, callBack, left => raid.nowTimer = left);
    }
}
