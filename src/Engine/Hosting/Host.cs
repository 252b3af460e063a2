using System.Collections.Concurrent;
using System.Collections.Immutable;
using System.Runtime.CompilerServices;

namespace Yorunami.Engine;

/// <summary>Runs frames. A window host follows real time; a headless one is stepped by its caller, with the same code.</summary>
public abstract class Host : IDisposable
{
    /// <summary>The most seconds by which a frame advances the game's time, even if the frame takes longer.</summary>
    protected const double LongestWindowFrame = 0.1;

    // A key that is held down repeats its request to close the window. Repetitions follow each other within this many seconds.
    private const double LongestRepeatGap = 0.1;

    // The current host. An AsyncLocal passes it on to the tasks that the host's work starts, but is slow to read. So each thread
    // has a copy in the next field.
    private static readonly AsyncLocal<Host?> Flowing = new(change => current = change.CurrentValue);
    [ThreadStatic] private static Host? current;

    private static int slotCount;

    private readonly Dictionary<Type, object> services = [];
    private readonly ImmutableArray<Action>[] phases =
        [.. Enum.GetValues<FramePhase>().Select(_ => ImmutableArray<Action>.Empty)];
    private readonly ConcurrentQueue<Action> posted = new();
    private object?[] slots = [];
    private double askedToCloseAt = double.NegativeInfinity;

    // While the host is ending, it is still the current host, since its objects are told of their end. Once it has ended, it
    // never becomes the current host again.
    private bool isEnding, hasEnded;

    protected Host(HostOptions options)
    {
        Flowing.Value = this;
        Options = options;
        Steps = new ComponentSteps(Clock);
        DelayedCalls = new DelayedCalls(Clock);
        Scenes = new SceneSwitcher(this);
    }

    /// <summary>Raised when an object has become inactive, before OnDisabled is called on its components.</summary>
    internal event Action? ObjectDeactivated;

    /// <summary>Raised for every log entry, on the thread that wrote it.</summary>
    public event Action<LogEntry>? Logged;

    /// <summary>The host whose work is running here. Several hosts play in one process, each in its own frames.</summary>
    public static Host Current => current ?? throw new InvalidOperationException("No host is running");

    public HostOptions Options { get; }

    /// <summary>How many pixels of the window one screen unit has.</summary>
    public float PixelScale { get; internal set; } = 1;

    /// <summary>False once the program was asked to quit.</summary>
    public bool IsPlaying { get; private set; } = true;

    /// <summary>Asked when the player closes the window. The answer true keeps the window open for now.</summary>
    public Func<bool>? HoldsWindow { get; set; }

    /// <summary>Asked before each frame. While the answer is true, scaled time stands still.</summary>
    public Func<bool>? HoldsTime { get; set; }

    public abstract DateTime UtcNow { get; }

    internal static Host? CurrentOrNone => current;

    internal double LastAbsence { get; private set; }

    internal FrameClock Clock { get; } = new();
    internal ComponentSteps Steps { get; }
    internal RoutineRunner Routines { get; } = new();
    internal DelayedCalls DelayedCalls { get; }
    internal SceneSwitcher Scenes { get; }

    /// <summary>The current host's service of a type. It is made when it is first needed.</summary>
    public static T Service<T>() where T : HostService, new() => Provided<T>() ?? Current.Provide(new T());

    public static T? Provided<T>() where T : class => (T?)Current.services.GetValueOrDefault(typeof(T));

    /// <summary>
    /// Sets the object that <see cref="Provided{T}"/> returns for a type. With this, a test puts its own network in place.
    /// </summary>
    public T Provide<T>(T service) where T : class
    {
        services[typeof(T)] = service;
        return service;
    }

    /// <summary>Runs the action in the next frame. Other threads may call this too.</summary>
    public void Post(Action action) => posted.Enqueue(action);

    /// <summary>
    /// Remembers the current host, until the turn is disposed and this host becomes the current one again. To be called before
    /// another host is made, since a new host becomes the current one.
    /// </summary>
    public static Turn Interlude() => new(current);

    public Turn Enter() => new(this);

    public void Quit() => IsPlaying = false;

    /// <summary>Ends the program in the next frame, unless <see cref="HoldsWindow"/> keeps the window open.</summary>
    public void CloseWindow() => Post(() =>
    {
        var isRepeated = Clock.RealTime - askedToCloseAt < LongestRepeatGap;
        askedToCloseAt = Clock.RealTime;
        if (isRepeated) return;

        // If HoldsWindow throws an exception, the window closes.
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

    public abstract Texture TakePicture();

    public void TakePicture(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        File.WriteAllBytes(path, TakePicture().EncodePng());
    }

    public virtual void Dispose()
    {
        if (isEnding) return;
        using var turn = Enter();
        isEnding = true;
        IsPlaying = false;
        foreach (var root in Scenes.Roots.ToList()) root.Destroy();
        Steps.RunRemoval();
        foreach (var service in services.Values.OfType<IDisposable>().Reverse().ToList()) service.Dispose();
        hasEnded = true;
        GC.SuppressFinalize(this);
    }

    protected internal virtual void Write(LogEntry entry) => entry.WriteToConsole();

    // Not inlined: listeners look for this method on the stack, to find who has written the entry.
    [MethodImpl(MethodImplOptions.NoInlining)]
    internal void Record(LogEntry entry)
    {
        Write(entry);
        Logged?.Invoke(entry);
    }

    internal void ReportAbsence(double seconds)
    {
        LastAbsence = seconds;
        SetPaused(true);
        SetPaused(false);
    }

    /// <summary>The index of a new slot, in which each host has its own value of a <see cref="PerHost{T}"/>.</summary>
    internal static int NewSlot() => Interlocked.Increment(ref slotCount) - 1;

    internal ref object? SlotAt(int index)
    {
        if (index >= slots.Length) Array.Resize(ref slots, slotCount);
        return ref slots[index];
    }

    internal void NoteDeactivation() => ObjectDeactivated?.Invoke();

    internal void Join(FramePhase phase, Action work) => phases[(int)phase] = phases[(int)phase].Add(work);

    /// <summary>Runs one frame. Screens depend on the order of these steps.</summary>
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

        // The removal phase runs once more, for objects that the routines above have destroyed.
        Steps.RunRemoval();
        Scenes.UnloadAndSwitch();
        Run(FramePhase.Housekeeping);
    }

    private void Run(FramePhase phase)
    {
        foreach (var work in phases[(int)phase]) EngineLog.Guard(work, work.Target);
    }

    // If one of these actions posts another action, the new action waits for the next frame.
    private void RunPosted()
    {
        for (var count = posted.Count; count > 0 && posted.TryDequeue(out var action); count--)
            EngineLog.Guard(action, "a posted action");
    }

    /// <summary>
    /// The time in which a host is the current one. When the turn is disposed, the earlier host becomes the current one again.
    /// </summary>
    public readonly ref struct Turn
    {
        private readonly Host? before = current;

        internal Turn(Host? host) => MakeCurrent(host);

        public void Dispose() => MakeCurrent(before is { hasEnded: true } ? null : before);

        // Setting the value takes time, and is seldom needed, since mostly the same host is the current one already.
        private static void MakeCurrent(Host? host)
        {
            if (current != host) Flowing.Value = host;
        }
    }
}
