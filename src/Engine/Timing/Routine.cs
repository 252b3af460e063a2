namespace Yorunami.Engine;

/// <summary>
/// Work of a component that takes several frames, in stretches with waits between them. It rests while the component's object is
/// inactive, and ends when the component is destroyed.
/// </summary>
public sealed class Routine : ICompletion
{
    private readonly IEnumerator<Wait> steps;
    private Wait wait;
    private double dueTime;
    private long waitingSinceFrame;

    // While the routine's code runs, it must not be resumed. MoveNext would then return false, as it does at the end.
    private bool isRunning;

    internal Routine(Component component, IEnumerable<Wait> steps)
    {
        Component = component;
        this.steps = steps.GetEnumerator();
    }

    public bool IsDone { get; private set; }

    public bool Failed { get; private set; }

    internal Component Component { get; }

    internal object? Awaited => wait.Subject;
    internal bool WaitsForEndOfFrame => wait.Kind == WaitKind.EndOfFrame;

    private FrameClock HostClock => Component.Owner.Host.Clock;

    /// <summary>
    /// Ends this routine, and also the routine for which it waits. If this routine's code is running just now, the code still
    /// goes on to the next wait.
    /// </summary>
    public void Stop()
    {
        if (IsDone) return;
        IsDone = true;
        (wait.Subject as Routine)?.Stop();
    }

    internal void RunFirstStretch() => Run(first: true);

    /// <summary>Runs the "finally" and "using" blocks in which a stopped routine still is.</summary>
    internal void LetGo()
    {
        try
        {
            steps.Dispose();
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, Component);
        }
    }

    internal void ResumeIfDue()
    {
        if (Component.IsGone) IsDone = true;
        if (!IsDone && !isRunning && Component.Owner.IsActive) Run(first: false);
    }

    private void Run(bool first)
    {
        isRunning = true;
        try
        {
            if (first || IsDue()) Advance();
        }
        catch (Exception error)
        {
            IsDone = Failed = true;
            EngineLog.Exception(error, Component);
        }
        isRunning = false;

        // During the first stretch the routine is only being started. So nobody can be waiting for it yet.
        if (IsDone && !first) Component.Owner.Host.Routines.ResumeThoseWaitingFor(this);
    }

    private void Advance()
    {
        do
        {
            if (!steps.MoveNext() || Component.IsGone) IsDone = true;
            if (IsDone) return;
            Begin(steps.Current);
        }
        while (!IsDone && Component.Owner.IsActive && IsOverAtOnce());
    }

    private bool IsOverAtOnce() => wait.Kind is WaitKind.Condition or WaitKind.Completion && IsDue();

    private void Begin(Wait next)
    {
        if (next.Kind == WaitKind.Steps)
        {
            var inner = Component.StartRoutine((IEnumerable<Wait>)next.Subject!);
            next = Wait.For(inner);
        }

        wait = next;
        waitingSinceFrame = HostClock.FrameCount;
        var now = wait.Kind == WaitKind.UnscaledTime ? HostClock.UnscaledTime : HostClock.Time;
        dueTime = now + wait.Length - FrameClock.Tolerance;
    }

    private bool IsDue() => wait.Kind switch
    {
        // RoutineRunner resumes a routine with this wait only at the end of a frame. So the wait is always over here.
        WaitKind.EndOfFrame => true,

        WaitKind.Condition => ((Func<bool>)wait.Subject!)(),
        WaitKind.Completion => ((ICompletion)wait.Subject!).IsDone,

        // All other waits last at least until the next frame.
        _ when HostClock.FrameCount == waitingSinceFrame => false,
        WaitKind.ScaledTime => HostClock.Time >= dueTime,
        WaitKind.UnscaledTime => HostClock.UnscaledTime >= dueTime,

        // Only NextFrame is left, and the next frame has come.
        _ => true,
    };
}
