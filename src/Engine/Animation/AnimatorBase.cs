using System.Reflection;

namespace Yorunami.Engine;

/// <summary>
/// Plays clips on a timeline, with states, speed, loops and events. What a clip moves at a given time is up to the subclass.
/// </summary>
public abstract class AnimatorBase : Component
{
    private const BindingFlags AnyMethod = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    private readonly Dictionary<string, int> integers = [];
    private int nextEvent;

    // Tells a step that one of its callbacks has begun a clip, even if it is the same clip again.
    private int clipsBegun;

    private Progress progress;

    // Whether the first state is still to be started: at first, and again after the whole object was inactive. When only this
    // component was disabled, the clip goes on from where it was.
    private bool beginsAnew = true;

    private enum Progress
    {
        Playing,

        /// <summary>The clip shows its last pose. A transition may still lead on from it.</summary>
        Ended,

        Frozen,
    }

    /// <summary>Raised with the state's name at the end of every pass of its clip, after the clip's events.</summary>
    public Signal<string> PassEnded { get; } = new();

    /// <summary>The clips that can be played. Each is a state with the clip's name.</summary>
    public abstract IReadOnlyList<Clip> States { get; }

    public float Speed { get; set; } = 1;
    public bool Unscaled { get; set; }

    public Clip? CurrentClip { get; private set; }
    public string? CurrentState => CurrentClip?.Name;

    /// <summary>How many seconds the current clip has played in this pass.</summary>
    public float Time { get; private set; }

    /// <summary>The speed of the next step. A subclass can pause here without a change of <see cref="Speed"/>.</summary>
    protected virtual float StepSpeed => Speed;

    protected virtual Clip FirstState => States[0];

    public bool HasState(string state) => FindClip(state) is not null;

    /// <summary>The length of a state's clip in seconds; 0 for an unknown state.</summary>
    public float ClipLength(string state) => FindClip(state)?.Length ?? 0;

    /// <summary>
    /// Starts the state from 0, also when it already plays. Returns false for an unknown state, which changes nothing.
    /// </summary>
    public bool Play(string state)
    {
        if (FindClip(state) is not { } clip) return false;
        Begin(clip);
        return true;
    }

    public void Restart()
    {
        if (States.Count > 0) Begin(FirstState);
    }

    /// <summary>
    /// Shows the pose at a time of a state, without events. A playing animator overwrites it with its next step.
    /// </summary>
    public void Sample(string state, float time)
    {
        if (FindClip(state) is { } clip) Pose(clip, Math.Clamp(time, 0, clip.Length));
    }

    /// <summary>Holds the pose until a state is played again.</summary>
    public void Freeze() => progress = Progress.Frozen;

    /// <summary>Sets a parameter. From the next step on, the clips' transitions choose the next state by it.</summary>
    public void SetInteger(string name, int value) => integers[name] = value;

    public int GetInteger(string name) => integers.GetValueOrDefault(name);

    protected virtual Clip? FindClip(string state)
    {
        for (var i = 0; i < States.Count; i++)
            if (States[i].Name == state) return States[i];
        return null;
    }

    protected abstract void Pose(Clip clip, float time);

    /// <summary>
    /// Shows the pose of the playing clip. Here a subclass can shift the time, which <see cref="Sample"/> never does.
    /// </summary>
    protected virtual void PoseWhilePlaying(Clip clip, float time) => Pose(clip, time);

    /// <summary>Called before a clip becomes the current one, so that a subclass can remember the pose to blend from.</summary>
    protected virtual void OnPlay(Clip clip) { }

    /// <summary>Called after every step, also once a clip has ended.</summary>
    /// <param name="seconds">The length of the step, multiplied by <see cref="StepSpeed"/>.</param>
    protected virtual void OnStepped(float seconds) { }

    protected virtual void OnClipEvent(ClipEvent clipEvent)
    {
        foreach (var component in Owner.Components)
        {
            if (component.IsGone) continue;

            // A class may have the method in both forms: then the event's text decides.
            var withText = component.GetType().GetMethod(clipEvent.Method, AnyMethod, [typeof(string)]);
            var plain = component.GetType().GetMethod(clipEvent.Method, AnyMethod, []);
            var takesText = withText is not null && (plain is null || clipEvent.Text is not null);
            var method = takesText ? withText : plain;
            if (method is null) continue;

            object[]? arguments = takesText ? [clipEvent.Text ?? ""] : null;
            EngineLog.Guard(() => method.Invoke(component, BindingFlags.DoNotWrapExceptions, null, arguments, null), component);
        }
    }

    protected override void OnEnabled()
    {
        Host.Service<AnimatorRunner>().Add(this);
        if (beginsAnew) Restart();
    }

    protected override void OnDisabled()
    {
        Host.Service<AnimatorRunner>().Remove(this);
        beginsAnew |= !Owner.IsActive;
    }

    internal void Step()
    {
        // Usually OnEnabled has started the first state. But there may have been no clips yet.
        if (beginsAnew) Restart();
        if (progress != Progress.Frozen) TakeTransition(isAtEnd: progress == Progress.Ended);
        var seconds = (Unscaled ? Clock.UnscaledDelta : Clock.Delta) * Math.Max(StepSpeed, 0);
        if (CurrentClip is { } clip && progress == Progress.Playing) Advance(clip, seconds);
        if (!IsGone) OnStepped(seconds);
    }

    private void Begin(Clip clip)
    {
        OnPlay(clip);
        CurrentClip = clip;
        Time = 0;
        nextEvent = 0;
        progress = Progress.Playing;
        beginsAnew = false;
        clipsBegun++;
        PoseWhilePlaying(clip, 0);
    }

    // Any callback may play another state, or freeze or destroy the animator. The rest of this step is dropped then.
    private void Advance(Clip clip, float seconds)
    {
        var clipNumber = clipsBegun;
        var time = Time + seconds;
        while (true)
        {
            var ends = time >= clip.Length - FrameClock.Tolerance;
            Time = ends ? clip.Length : time;
            PoseWhilePlaying(clip, Time);

            // The end of a pass raises all events that are left, also those placed after the clip's length.
            var reached = ends ? double.MaxValue : Time + FrameClock.Tolerance;
            while (IsStillPlaying(clipNumber) && nextEvent < clip.Events.Count && clip.Events[nextEvent].Time <= reached)
                OnClipEvent(clip.Events[nextEvent++]);
            if (!ends || !IsStillPlaying(clipNumber)) return;

            if (clip.Loop)
            {
                // A clip that loops is longer than 0, so each pass uses up some of the time.
                time = Math.Max(time - clip.Length, 0);
                Time = 0;
                nextEvent = 0;
            }
            else
            {
                progress = Progress.Ended;
            }

            PassEnded.Invoke(clip.Name);

            // A clip that has ended doesn't play any more, but may still lead on to another state.
            if (!IsInterrupted(clipNumber)) TakeTransition(isAtEnd: true);
            if (!IsStillPlaying(clipNumber)) return;
        }
    }

    private void TakeTransition(bool isAtEnd)
    {
        var transitions = CurrentClip?.Transitions ?? [];
        for (var i = 0; i < transitions.Count; i++)
        {
            var (state, parameter, value, atOnce) = transitions[i];
            var isDue = isAtEnd || atOnce;
            var holds = parameter is null || GetInteger(parameter) == value;
            if (isDue && holds && Play(state)) return;
        }
    }

    private bool IsStillPlaying(int clipNumber) => progress == Progress.Playing && !IsInterrupted(clipNumber);
    private bool IsInterrupted(int clipNumber) => clipNumber != clipsBegun || progress == Progress.Frozen || IsGone;
}
