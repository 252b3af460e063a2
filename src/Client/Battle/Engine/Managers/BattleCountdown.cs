namespace Yorunami.Client;

/// <summary>
/// Counts down a battle's time limit, in seconds of real time, whatever the game's speed is, and calls back at 0.
/// </summary>
public sealed class BattleCountdown : Component
{
    private const int NoLimit = 999;

    // Null while nothing is counted down.
    private Action? atZero;
    private Action<int>? eachSecond;

    private double countedUntil, uncountedSeconds;

    public int SecondsLeft { get; private set; }

    /// <summary>Whether the HUD shows the time left. It does so as soon as the countdown has been started once.</summary>
    public bool IsShown { get; private set; }

    public bool IsPaused { get; private set; }

    /// <param name="seconds">The time limit. From 999 on there is none: the number is shown, but stands still.</param>
    /// <param name="eachSecond">Called each second with the seconds that are left.</param>
    public void Start(int seconds, Action callBack, Action<int>? eachSecond = null)
    {
        SecondsLeft = seconds;
        IsShown = true;
        IsPaused = false;
        countedUntil = Clock.RealTime;
        uncountedSeconds = 0;
        atZero = seconds >= NoLimit ? null : callBack;
        this.eachSecond = eachSecond;
    }

    public void Pause() => IsPaused = true;

    public void Run() => IsPaused = false;

    public void Stop() => atZero = null;

    public void Advance(double realSeconds)
    {
        if (atZero is not { } callBack) return;
        uncountedSeconds += realSeconds;
        while (uncountedSeconds >= 1 && SecondsLeft > 0)
        {
            uncountedSeconds--;
            SecondsLeft--;
            eachSecond?.Invoke(SecondsLeft);
        }

        if (SecondsLeft <= 0)
        {
            Stop();
            callBack();
        }
    }

    protected override void OnFrame()
    {
        var elapsed = Clock.RealTime - countedUntil;
        countedUntil = Clock.RealTime;
        if (!IsPaused && !BattleManage.Running.IsCountdownHeld) Advance(elapsed);
    }

    // Called when the program is stopped and when it goes on. The time between doesn't count, except in a live match, which has
    // gone on without this client.
    protected override void OnApplicationPaused(bool paused)
    {
        if (!BattleData.GetInstance().isPVP) countedUntil = Clock.RealTime;
    }
}
