namespace Yorunami.Client;

/// <summary>Keeps stamina counting up between replies, and turns an announced server close into a notice and a restart.</summary>
public sealed partial class GameTimeManager : AbsSingleBase<GameTimeManager>
{
    private const int NoticeSlack = 3000;

    private bool hasSteps;

    public bool IsApTiming { get; private set; }
    public bool IsAETiming { get; private set; }
    public float ApChangeStepTime { get; private set; } = 72;
    public float AEChangeStepTime { get; private set; } = 86400;
    public int maxAp { get; private set; } = 10000;
    public int maxAe { get; private set; } = 10;

    /// <summary>
    /// The server has counted a ticket up by now that the client hasn't heard of. Hearing of the last one takes back the
    /// desktop's notice that they are full, so that goes first.
    /// </summary>
    public bool IsTicketDue => Player.arenaEn < maxAe && GlobalManager.GetInstance().NowTotaMilillisecond
        > Player.arenaEnLastRecoveryTime + (long)AEChangeStepTime * 1000 + NoticeSlack;

    private static PlayerData Player => DataManage.Player;

    /// <summary>Runs at login, once the system parameters and the player are in the store.</summary>
    public void Init()
    {
        TakeSteps();
        CheckRecovery();
        EngineEventManager.GetInstance().AddEventListener(EngineEventType.SERVER_CLOSE, DecodeSeverCloseTime);
    }

    public void InitMaxData() => maxAp = Player.StaminaCap;

    /// <summary>Credits the points due since the server's last tick.</summary>
    public void CheckRecovery()
    {
        // The login's update block comes before Init, and any other one may bring a rank with a higher cap.
        if (!hasSteps) TakeSteps();
        InitMaxData();
        GetApRecoverySeconds();
        RefreshTimerState();
    }

    /// <summary>The time until the next point of stamina, as "01:12". Points that have fallen due are added.</summary>
    public string GetApRecoveryTimer() => GetTimeNumToString(GetApRecoverySeconds());

    /// <summary>
    /// The same in seconds, for those who ask in every frame. It goes by the server's time: a device that slept counts no
    /// frames.
    /// </summary>
    public int GetApRecoverySeconds()
    {
        var now = GlobalManager.GetInstance().NowTotaMilillisecond;
        var step = (long)(ApChangeStepTime * 1000);
        var tick = Math.Min(Player.missionEnLastRecoveryTime, now);
        var points = (now - tick) / step;
        Player.missionEnLastRecoveryTime = tick + points * step;
        if (points > 0)
        {
            if (Player.missionEn < maxAp) Player.missionEn = (int)Math.Min(maxAp, Player.missionEn + points);
            StartApRecoveryTimer();
        }

        return (int)Math.Ceiling((step - (now - Player.missionEnLastRecoveryTime)) / 1000.0);
    }

    /// <summary>Only the server advances arena energy, so it has no countdown.</summary>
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

    private void TakeSteps()
    {
        hasSteps = true;
        if (DataManage.GetInstance().systemInfoData is not { } parameters)
        {
            Log.Err("systemInfoData is null!!");
            return;
        }

        ApChangeStepTime = Math.Max(1, parameters.missionEnRecoveryTimesPerPoint);
        AEChangeStepTime = parameters.arenaEnRecoveryTimesPerPoint;
    }
}
