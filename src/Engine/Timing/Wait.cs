namespace Yorunami.Engine;

/// <summary>Tells when a routine goes on. Routines yield it.</summary>
public readonly struct Wait
{
    private Wait(WaitKind kind, float seconds = 0, object? subject = null)
    {
        Kind = kind;
        Length = seconds;
        Subject = subject;
    }

    public static Wait NextFrame => default;
    public static Wait EndOfFrame => new(WaitKind.EndOfFrame);

    internal WaitKind Kind { get; }
    internal float Length { get; }
    internal object? Subject { get; }

    public static Wait Seconds(float seconds) => new(WaitKind.ScaledTime, seconds);

    public static Wait UnscaledSeconds(float seconds) => new(WaitKind.UnscaledTime, seconds);

    /// <summary>If the condition already holds, the routine goes on at once.</summary>
    public static Wait Until(Func<bool> condition) => new(WaitKind.Condition, subject: condition);

    public static Wait For(ICompletion work) => new(WaitKind.Completion, subject: work);

    /// <summary>Runs the steps as a routine on the same component and waits for it.</summary>
    public static Wait For(IEnumerable<Wait> steps) => new(WaitKind.Steps, subject: steps);
}

internal enum WaitKind
{
    NextFrame,
    EndOfFrame,
    ScaledTime,
    UnscaledTime,
    Condition,
    Completion,
    Steps,
}
