namespace Yorunami.Client;

/// <summary>
/// A battle's time limit: counts whole seconds of real time down, whatever the game's speed, and calls back once at 0.
/// </summary>
public sealed class BattleCountdown : Component
{
    private const int LongestCount = 998;

    private Action? atZero;
    private Action<int>? counted;
    private double lastRealTime, intoSecond;

    public int SecondsLeft { get; private set; }

    /// <summary>It has been started, and so is on the screen.</summary>
    public bool IsShown { get; private set; }

    public bool IsPaused { get; private set; }

    /// <param name="seconds">A start above 998 is shown, but stands still.</param>
    /// <param name="eachSecond">Hears the seconds left after each step.</param>
    public void Start(int seconds, Action callBack, Action<int>? eachSecond = null)
    {
        SecondsLeft = seconds;
        IsShown = true;
        IsPaused = false;
        (lastRealTime, intoSecond) = (Clock.RealTime, 0);
        atZero = seconds > LongestCount ? null : callBack;
        counted = eachSecond;
    }

    public void Pause() => IsPaused = true;

    public void Run() => IsPaused = false;

    public void Stop() => atZero = null;

    public void Advance(double realSeconds)
    {
        if (atZero is not { } callBack) return;
        for (intoSecond += realSeconds; intoSecond >= 1 && SecondsLeft > 0; intoSecond--)
        {
            SecondsLeft--;
            counted?.Invoke(SecondsLeft);
        }

        if (SecondsLeft <= 0)
        {
            Stop();
            callBack();
        }
    }

    protected override void OnFrame()
    {
        var elapsed = Clock.RealTime - lastRealTime;
        lastRealTime = Clock.RealTime;
        if (!IsPaused && !BattleManage.Running.IsTimeHeld) Advance(elapsed);
    }

    // A program that was stopped has fought for nobody meanwhile. Only a match has gone on without it.
    protected override void OnApplicationPaused(bool paused)
    {
        if (!BattleData.GetInstance().isPVP) lastRealTime = Clock.RealTime;
    }
}
