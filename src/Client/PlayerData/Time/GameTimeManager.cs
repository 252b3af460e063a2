namespace Yorunami.Client;

/// <summary>
/// Adds the stamina that the player gets as time passes, without waiting for the server to tell it. It also ends the game when
/// the server closes for maintenance.
/// </summary>
public sealed partial class GameTimeManager : AbsSingleBase<GameTimeManager>
{
    private const int NotificationMilliseconds = 3000;

    private bool hasLookedForStepTimes;

    /// <summary>Whether the player's stamina is recovering.</summary>
    public bool IsApTiming { get; private set; }

    /// <summary>Whether the player's arena tickets are recovering.</summary>
    public bool IsAETiming { get; private set; }

    /// <summary>How many seconds it takes until the player gets another point of stamina.</summary>
    public float ApChangeStepTime { get; private set; } = 72;

    public float AEChangeStepTime { get; private set; } = 86400;

    /// <summary>Up to how much stamina recovers. It is 10000 until the player's rank is known.</summary>
    public int maxAp { get; private set; } = 10000;

    public int maxAe { get; private set; } = 10;

    /// <summary>
    /// Whether it is time to ask the server for the next arena ticket, because the player must have got it by now.
    /// </summary>
    public bool IsTicketDue
    {
        get
        {
            if (Player.arenaEn >= maxAe) return false;
            var dueAt = Player.arenaEnLastRecoveryTime + (long)AEChangeStepTime * 1000;

            // With the last ticket comes a notification that the tickets are full. The server's answer would cancel this
            // notification. So the server is asked only after the notification has had time to appear.
            return GlobalManager.GetInstance().NowTotaMilillisecond > dueAt + NotificationMilliseconds;
        }
    }

    private static PlayerData Player => DataManage.Player;

    private long MillisecondsPerPoint => (long)(ApChangeStepTime * 1000);

    /// <summary>
    /// Begins to follow the player's stamina and tickets, and to listen for the server's maintenance. Called after each login.
    /// </summary>
    public void Init()
    {
        ReadStepTimes();
        CheckRecovery();
        EngineEventManager.GetInstance().AddEventListener(EngineEventType.SERVER_CLOSE, DecodeSeverCloseTime);
    }

    public void InitMaxData() => maxAp = Player.StaminaCap;

    /// <summary>Adds the stamina that the player has got since the server last told it.</summary>
    public void CheckRecovery()
    {
        // The first update of the player comes before Init.
        if (!hasLookedForStepTimes) ReadStepTimes();

        // The update may have brought a higher rank, at which more stamina recovers.
        InitMaxData();

        AddRecoveredStamina(GlobalManager.GetInstance().NowTotaMilillisecond);
        RefreshTimerState();
    }

    /// <summary>
    /// Adds the stamina that the player has got by now, and returns the time until the next point, such as "01:12".
    /// </summary>
    public string GetApRecoveryTimer() => GetTimeNumToString(GetApRecoverySeconds());

    /// <summary>
    /// Adds the stamina that the player has got by now, and returns the seconds until the next point. It makes no garbage, so
    /// it can be called in every frame.
    /// </summary>
    public int GetApRecoverySeconds()
    {
        // This uses the server's time and not that of the frames, because there are no frames while the device sleeps.
        var now = GlobalManager.GetInstance().NowTotaMilillisecond;
        AddRecoveredStamina(now);
        var sinceLastPoint = now - Player.missionEnLastRecoveryTime;
        return (int)Math.Ceiling((MillisecondsPerPoint - sinceLastPoint) / 1000.0);
    }

    /// <summary>Always empty. There is no countdown for arena tickets, because only the server adds them.</summary>
    public string GetArenaEnergyRecoveryTimer() => "";

    public void StartApRecoveryTimer() => IsApTiming = Player.missionEn < maxAp;

    public void StopApRecoveryTimer() => IsApTiming = false;

    public void StartAERecoveryTimer() => IsAETiming = Player.arenaEn < maxAe;

    public void StopAERecoveryTimer() => IsAETiming = false;

    public void RefreshTimerState()
    {
        StartApRecoveryTimer();
        StartAERecoveryTimer();
    }

    private void AddRecoveredStamina(long now)
    {
        // If the server's clock was set back, the last point seems to have come later than now.
        var lastPoint = Math.Min(Player.missionEnLastRecoveryTime, now);
        var points = (now - lastPoint) / MillisecondsPerPoint;
        Player.missionEnLastRecoveryTime = lastPoint + points * MillisecondsPerPoint;
        if (points == 0) return;

        if (Player.missionEn < maxAp) Player.missionEn = (int)Math.Min(maxAp, Player.missionEn + points);
        StartApRecoveryTimer();
    }

    private void ReadStepTimes()
    {
        hasLookedForStepTimes = true;
        if (DataManage.GetInstance().systemInfoData is not { } parameters)
        {
            Log.Err("systemInfoData is null!!");
            return;
        }

        ApChangeStepTime = Math.Max(1, parameters.missionEnRecoveryTimesPerPoint);
        AEChangeStepTime = parameters.arenaEnRecoveryTimesPerPoint;
    }
}
