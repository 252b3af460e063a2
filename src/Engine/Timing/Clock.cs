namespace Yorunami.Engine;

/// <summary>The current host's time, in seconds. All code that needs the time asks here, never the system.</summary>
public static class Clock
{
    /// <summary>The length of a fixed step, in seconds of scaled time.</summary>
    public const float FixedStep = 0.02f;

    /// <summary>Scaled time since the start.</summary>
    public static double Time => Host.Current.Clock.Time;

    /// <summary>Time since the start, whatever the scale. A very long frame counts only in part.</summary>
    public static double UnscaledTime => Host.Current.Clock.UnscaledTime;

    /// <summary>Time since the start, whatever the scale. Even a very long frame counts in full.</summary>
    public static double RealTime => Host.Current.Clock.RealTime;

    /// <summary>The <see cref="RealTime"/> of the frame before. This frame's input has come since then.</summary>
    public static double LastFrameTime => Host.Current.Clock.LastFrameTime;

    /// <summary>The length of this frame in scaled time.</summary>
    public static float Delta => Host.Current.Clock.Delta;

    public static float UnscaledDelta => Host.Current.Clock.UnscaledDelta;

    /// <summary>How many fixed steps there have been, the running one included.</summary>
    public static long FixedStepCount => Host.Current.Clock.FixedStepCount;

    public static long FrameCount => Host.Current.Clock.FrameCount;

    /// <summary>
    /// How fast scaled time runs; 1 is real speed. A new value takes effect in the next frame. But if the new value is 0, the
    /// fixed steps that this frame still has to run are dropped.
    /// </summary>
    public static float Scale
    {
        get => Host.Current.Clock.Scale;
        set => Host.Current.Clock.Scale = Math.Max(value, 0);
    }

    /// <summary>
    /// Whether <see cref="Host.HoldsTime"/> stops scaled time in this frame. <see cref="Scale"/> has no effect then.
    /// </summary>
    public static bool IsHeld => Host.Current.Clock.IsHeld;

    /// <summary>
    /// How long the program's latest standstill lasted, in seconds; 0 if there was none. The program stands still while the
    /// machine sleeps, for example, but not between two ordinary frames.
    /// </summary>
    public static double LastAbsence => Host.Current.LastAbsence;

    public static DateTime UtcNow => Host.Current.UtcNow;
    public static DateTime LocalNow => TimeZoneInfo.ConvertTimeFromUtc(UtcNow, Host.Current.Options.TimeZone);
}
