namespace Yorunami.Client;

/// <summary>The time limit of a raid fight. The HUD shows it beside the boss's HP.</summary>
public sealed class RaidBossBloodBarPanel(BattleCountdown countdown)
{
    public int SecondsLeft => countdown.SecondsLeft;

    /// <summary>Starts the countdown of the raid fight, and calls back when its time is up.</summary>
    public void SetTimerCallBacn(Action callBack)
    {
        var raid = RaidBossManager.GetInstance();
        countdown.Start(raid.nowTimer, callBack, left => raid.nowTimer = left);
    }
}
