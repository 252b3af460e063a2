using System.Reflection;

namespace Yorunami.Engine;

/// <summary>
/// The timeline that all animators share: states, speed, loops and events. A subclass turns a time into a pose.
/// </summary>
public abstract class AnimatorBase : Component
{
    private const BindingFlags AnyMethod = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    private readonly Dictionary<string, int> integers = [];
    private int nextEvent, plays;
    private bool isHeld, hasEnded, beginsAnew = true;

    /// <summary>Comes with the state's name at the end of every pass, after the pass's events.</summary>
    public Signal<string> PassEnded { get; } = new();

    /// <summary>The clips that can be played, each under its name.</summary>
    public abstract IReadOnlyList<Clip> States { get; }

    public float Speed { get; set; } = 1;
    public bool Unscaled { get; set; }

    public Clip? CurrentClip { get; private set; }
    public string? CurrentState => CurrentClip?.Name;

    /// <summary>Seconds into the present pass.</summary>
    public float Time { get; private set; }

    /// <summary>The speed of this step.</summary>
    protected virtual float Pace => Speed;

    protected virtual Clip FirstState => States[0];

    public bool HasState(string state) => FindClip(state) is not null;

    /// <summary>0 for an unknown state.</summary>
    public float ClipLength(string state) => FindClip(state)?.Length ?? 0;

    /// <summary>Starts the state from 0, also when it already plays. An unknown state changes nothing.</summary>
    public bool Play(string state)
    {
        if (FindClip(state) is not { } clip) return false;
        Begin(clip);
        return true;
    }

    /// <summary>Starts the first state from 0.</summary>
    public void Restart()
    {
        if (States.Count > 0) Begin(FirstState);
    }

    /// <summary>Shows a moment of a state, without events. A playing animator overwrites it with its next step.</summary>
    public void Sample(string state, float time)
    {
        if (FindClip(state) is { } clip) Pose(clip, Math.Clamp(time, 0, clip.Length));
    }

    /// <summary>Holds the pose until a state is played again.</summary>
    public void Freeze() => (isHeld, hasEnded) = (true, false);

    /// <summary>Sets a parameter by which the clips' transitions choose, from the next step on.</summary>
    public void SetInteger(string name, int value) => integers[name] = value;

    /// <summary>0 unless set.</summary>
    public int GetInteger(string name) => integers.GetValueOrDefault(name);

    protected virtual Clip? FindClip(string state)
    {
        for (var i = 0; i < States.Count; i++)
            if (States[i].Name == state) return States[i];
        return null;
    }

    protected abstract void Pose(Clip clip, float time);

    /// <summary>Before the clip becomes the current one: the moment to remember a pose to blend from.</summary>
    protected virtual void OnPlay(Clip clip) { }

    /// <summary>After every step, with the clip time that passed; also once a clip has ended.</summary>
    protected virtual void OnStepped(float seconds) { }

    /// <summary>Calls the event's method on every component of the object that has it.</summary>
    protected virtual void OnClipEvent(ClipEvent clipEvent)
    {
        foreach (var component in Owner.Components)
        {
            var withText = component.GetType().GetMethod(clipEvent.Method, AnyMethod, [typeof(string)]);
            var plain = component.GetType().GetMethod(clipEvent.Method, AnyMethod, []);
            if ((clipEvent.Text is null ? plain ?? withText : withText ?? plain) is not { } method || component.IsGone) continue;
            object[]? arguments = method == withText ? [clipEvent.Text ?? ""] : null;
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
        if (beginsAnew) Restart();
        if (!isHeld || hasEnded) TakeTransition(isAtEnd: hasEnded);
        var seconds = (Unscaled ? Clock.UnscaledDelta : Clock.Delta) * Math.Max(Pace, 0);
        if (CurrentClip is { } clip && !isHeld) Advance(clip, seconds);
        if (!IsGone) OnStepped(seconds);
    }

    private void Begin(Clip clip)
    {
        OnPlay(clip);
        (CurrentClip, Time, nextEvent, isHeld, hasEnded, beginsAnew) = (clip, 0, 0, false, false, false);
        plays++;
        Pose(clip, 0);
    }

    // Any callback may play another state, freeze or destroy the animator; what is left of this step then lapses.
    private void Advance(Clip clip, float seconds)
    {
        var play = plays;
        var time = Time + seconds;
        while (true)
        {
            var ends = time >= clip.Length - FrameClock.Tolerance;
            Time = ends ? clip.Length : time;
            Pose(clip, Time);
            var reached = ends ? double.MaxValue : Time + FrameClock.Tolerance;
            while (Continues(play) && nextEvent < clip.Events.Count && clip.Events[nextEvent].Time <= reached)
                OnClipEvent(clip.Events[nextEvent++]);
            if (!ends || !Continues(play)) return;
            isHeld = hasEnded = !clip.Loop;
            if (clip.Loop) (time, Time, nextEvent) = (Math.Max(time - clip.Length, 0), 0, 0);
            PassEnded.Invoke(clip.Name);
            if (play == plays && (!isHeld || hasEnded) && !IsGone) TakeTransition(isAtEnd: true);
            if (!Continues(play)) return;
        }
    }

    private void TakeTransition(bool isAtEnd)
    {
        var transitions = CurrentClip?.Transitions ?? [];
        for (var i = 0; i < transitions.Count; i++)
        {
            var (state, parameter, value, atOnce) = transitions[i];
            if ((isAtEnd || atOnce) && (parameter is null || GetInteger(parameter) == value) && Play(state)) return;
        }
    }

    private bool Continues(int play) => play == plays && !isHeld && !IsGone;
}
