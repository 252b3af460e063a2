using System.Collections.Concurrent;
using System.Collections.Immutable;
using System.Runtime.CompilerServices;

namespace Yorunami.Engine;

/// <summary>Runs frames. A window host follows real time; a headless one is stepped by its caller, with the same code.</summary>
public abstract class Host : IDisposable
{
    /// <summary>The game's time leaves out what a frame takes beyond this.</summary>
    protected const double LongestWindowFrame = 0.1;

    /// <summary>A key that is held down closes the window again and again, faster than anybody presses it.</summary>
    private const double LongestRepeat = 0.1;

    // Follows the flow of work into tasks; the field beside it is the fast way to ask.
    private static readonly AsyncLocal<Host?> Flowing = new(change => current = change.CurrentValue);
    [ThreadStatic] private static Host? current;
    private static int places;

    private readonly Dictionary<Type, object> services = [];
    private readonly ImmutableArray<Action>[] phases =
        [.. Enum.GetValues<FramePhase>().Select(_ => ImmutableArray<Action>.Empty)];
    private readonly ConcurrentQueue<Action> posted = new();
    private object?[] slots = [];
    private double closedAt = double.NegativeInfinity;
    private bool isEnding, hasEnded;

    protected Host(HostOptions options)
    {
        Flowing.Value = this;
        Options = options;
        Steps = new ComponentSteps(Clock);
        DelayedCalls = new DelayedCalls(Clock);
        Scenes = new SceneSwitcher(this);
    }

    /// <summary>Some object has just become inactive; the disabled hooks are still to come.</summary>
    internal event Action? ObjectHidden;

    /// <summary>Raised for every log entry, on the thread that wrote it.</summary>
    public event Action<LogEntry>? Logged;

    /// <summary>The one whose work runs here. Several play in one process, each in its own frames.</summary>
    public static Host Current => current ?? throw new InvalidOperationException("No host is running");

    public HostOptions Options { get; }

    /// <summary>Window pixels for one screen unit.</summary>
    public float PixelScale { get; internal set; } = 1;

    /// <summary>False once the program was asked to quit.</summary>
    public bool IsPlaying { get; private set; } = true;

    /// <summary>Is asked when the player closes the window. True keeps it open for now.</summary>
    public Func<bool>? HoldsWindow { get; set; }

    /// <summary>Is asked before each frame. While it is true, scaled time stands still.</summary>
    public Func<bool>? HoldsTime { get; set; }

    public abstract DateTime UtcNow { get; }

    internal static Host? CurrentOrNone => current;
    internal double LastAbsence { get; private set; }
    internal FrameClock Clock { get; } = new();
    internal ComponentSteps Steps { get; }
    internal RoutineRunner Routines { get; } = new();
    internal DelayedCalls DelayedCalls { get; }
    internal SceneSwitcher Scenes { get; }

    /// <summary>The current host's service of that class, made on first use.</summary>
    public static T Service<T>() where T : HostService, new() => Provided<T>() ?? Current.Provide(new T());

    /// <summary>What was provided under that type, if anything.</summary>
    public static T? Provided<T>() where T : class => (T?)Current.services.GetValueOrDefault(typeof(T));

    /// <summary>Sets what answers for a type from now on: this is how a test puts its own network in place.</summary>
    public T Provide<T>(T service) where T : class
    {
        services[typeof(T)] = service;
        return service;
    }

    /// <summary>Runs the action in the next frame. The only member that other threads may call.</summary>
    public void Post(Action action) => posted.Enqueue(action);

    /// <summary>Whichever host becomes current from here on, the one of now is so again once the result is disposed.</summary>
    public static Turn Interlude() => new(current);

    /// <summary>Makes this host the current one until the result is disposed.</summary>
    public Turn Enter() => new(this);

    public void Quit() => IsPlaying = false;

    /// <summary>The player closes the window. No failure over the question whether it may stay keeps it open.</summary>
    public void CloseWindow() => Post(() =>
    {
        var isRepeated = Clock.RealTime - closedAt < LongestRepeat;
        closedAt = Clock.RealTime;
        if (isRepeated) return;
        var isHeld = false;
        try
        {
            isHeld = HoldsWindow?.Invoke() == true;
        }
        finally
        {
            if (!isHeld) Quit();
        }
    });

    /// <summary>Tells the running components, in the next frame, that the application has been stopped or goes on.</summary>
    public void SetPaused(bool paused) => Post(() =>
    {
        foreach (var component in Scenes.Roots.SelectMany(root => root.GetAllInTree<Component>()).ToList())
            if (component.IsRunning) component.Call(paused ? Hook.Paused : Hook.Resumed);
    });

    /// <summary>The scene as it stands now.</summary>
    public abstract Texture TakePicture();

    /// <summary>Saves the scene as it stands now as a PNG file.</summary>
    public void TakePicture(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        File.WriteAllBytes(path, TakePicture().EncodePng());
    }

    public virtual void Dispose()
    {
        if (isEnding) return;
        using var turn = Enter();
        (isEnding, IsPlaying) = (true, false);
        foreach (var root in Scenes.Roots.ToList()) root.Destroy();
        Steps.RunRemoval();
        foreach (var service in services.Values.OfType<IDisposable>().Reverse().ToList()) service.Dispose();
        hasEnded = true;
        GC.SuppressFinalize(this);
    }

    protected internal virtual void Write(LogEntry entry) => entry.WriteToConsole();

    // Listeners find the caller by this frame of the stack.
    [MethodImpl(MethodImplOptions.NoInlining)]
    internal void Record(LogEntry entry)
    {
        Write(entry);
        Logged?.Invoke(entry);
    }

    /// <summary>Whoever sleeps or is frozen learns of it afterwards, so the components hear of both ends in one frame.</summary>
    internal void ReportAbsence(double seconds)
    {
        LastAbsence = seconds;
        SetPaused(true);
        SetPaused(false);
    }

    /// <summary>A number that no other <see cref="PerHost{T}"/> has.</summary>
    internal static int NewPlace() => Interlocked.Increment(ref places) - 1;

    internal ref object? SlotAt(int place)
    {
        if (place >= slots.Length) Array.Resize(ref slots, Math.Max(places, place + 1));
        return ref slots[place];
    }

    internal void NoteHiding() => ObjectHidden?.Invoke();

    internal void Join(FramePhase phase, Action work) => phases[(int)phase] = phases[(int)phase].Add(work);

    /// <summary>One frame. Screens depend on this order.</summary>
    protected void RunFrame(double seconds, double longestFrame = double.MaxValue)
    {
        using var turn = Enter();
        Clock.IsHeld = HoldsTime?.Invoke() == true;
        Clock.Advance(seconds, longestFrame);
        Run(FramePhase.Input);
        RunPosted();
        Steps.RunStarts();
        while (Clock.TakeFixedStep()) Steps.RunFixedStep();
        Steps.RunFrame();
        Run(FramePhase.UiEvents);
        Routines.RunDue(endOfFrame: false);
        DelayedCalls.RunDue();
        Run(FramePhase.Tweens);
        Run(FramePhase.Animation);
        Steps.RunLateFrame();
        Run(FramePhase.Scrolling);
        Steps.RunRemoval();
        Run(FramePhase.Layout);
        Run(FramePhase.Drawing);
        Routines.RunDue(endOfFrame: true);
        Steps.RunRemoval();
        Scenes.RunEndOfFrame();
        Run(FramePhase.Housekeeping);
    }

    private void Run(FramePhase phase)
    {
        foreach (var work in phases[(int)phase]) EngineLog.Guard(work, work.Target);
    }

    private void RunPosted()
    {
        for (var count = posted.Count; count > 0 && posted.TryDequeue(out var action); count--)
            EngineLog.Guard(action, "a posted action");
    }

    /// <summary>A stretch of work for one host, within another's perhaps.</summary>
    public readonly ref struct Turn
    {
        private readonly Host? before = current;

        internal Turn(Host? host) => Make(host);

        public void Dispose() => Make(before is { hasEnded: true } ? null : before);

        // Setting it copies the context that flows, and nearly every frame belongs to the one host there is.
        private static void Make(Host? host)
        {
            if (current != host) Flowing.Value = host;
        }
    }
}
