namespace Yorunami.Engine;

/// <summary>The current host's time, in seconds. Nothing else may be asked what time it is.</summary>
public static class Clock
{
    /// <summary>The length of a fixed step, in scaled time.</summary>
    public const float FixedStep = 0.02f;

    /// <summary>Scaled time since the start.</summary>
    public static double Time => Host.Current.Clock.Time;

    public static double UnscaledTime => Host.Current.Clock.UnscaledTime;

    /// <summary>Time since the start with long frames counted in full.</summary>
    public static double RealTime => Host.Current.Clock.RealTime;

    /// <summary>The <see cref="RealTime"/> of the frame before. What this one has been fed came after that.</summary>
    public static double LastFrameTime => Host.Current.Clock.LastFrameTime;

    /// <summary>This frame's scaled length.</summary>
    public static float Delta => Host.Current.Clock.Delta;

    public static float UnscaledDelta => Host.Current.Clock.UnscaledDelta;

    /// <summary>The fixed steps so far, the running one included.</summary>
    public static long FixedStepCount => Host.Current.Clock.FixedStepCount;

    public static long FrameCount => Host.Current.Clock.FrameCount;

    /// <summary>Counts from the next frame; 0 also drops the fixed steps still due.</summary>
    public static float Scale
    {
        get => Host.Current.Clock.Scale;
        set => Host.Current.Clock.Scale = Math.Max(value, 0);
    }

    /// <summary>Scaled time stands still in this frame, whatever its scale: <see cref="Host.HoldsTime"/> says so.</summary>
    public static bool IsHeld => Host.Current.Clock.IsHeld;

    /// <summary>How many seconds the program last stood still, the machine's sleep included.</summary>
    public static double LastAbsence => Host.Current.LastAbsence;

    public static DateTime UtcNow => Host.Current.UtcNow;
    public static DateTime LocalNow => TimeZoneInfo.ConvertTimeFromUtc(UtcNow, Host.Current.Options.TimeZone);
}
