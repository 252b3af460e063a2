namespace Yorunami.Client;

/// <summary>Plays the animations of a unit's figure, on screens and in battles.</summary>
public sealed class Unit3DModel : Component
{
    private const float TouchDepth = 0.1f;

    private Action<string>? onEvent;

    /// <summary>
    /// The name of the last animation. If this is cleared, <see cref="PrivatePlay"/> can start the animation again while it runs.
    /// </summary>
    public string oldStateName { get; set; } = "";

    /// <summary>Where the HP bar is while the unit is an enemy.</summary>
    public Vector3 hpPosTop { get; set; }

    /// <summary>Where the HP bar is while the unit is on the player's side.</summary>
    public Vector3 hpPosBottom { get; set; }

    public Figure Figure => Owner.GetOrAdd<Figure>();

    private FigureAnimator Animator => Figure.Animator;

    /// <summary>Plays an animation once. If the figure doesn't have it, <paramref name="finished"/> is called at once.</summary>
    /// <param name="eventCallback">Called with the name of each event in the animation.</param>
    /// <param name="returnState">The animation that follows, instead of the one in which the figure rests.</param>
    public void Play(string state, Action<string>? eventCallback = null, Action? finished = null, string? returnState = null)
    {
        var hasStarted = TryStart(state, speed: 1, End);
        if (hasStarted) onEvent = eventCallback;
        else finished?.Invoke();

        void End()
        {
            // If another animation has interrupted this one, the figure isn't resting.
            if (returnState != null && Animator.IsResting) Animator.Keep(returnState);
            finished?.Invoke();
        }
    }

    /// <summary>
    /// Plays an animation once. If it is running already and <paramref name="finished"/> isn't given, it simply goes on, while
    /// <see cref="Play"/> would start it again. Returns in how many seconds <paramref name="finished"/> will be called, or -1 if
    /// it won't be.
    /// </summary>
    /// <param name="forcedDuration">How many seconds the animation shall take, or -1 for its usual time.</param>
    public float PrivatePlay(string state, float forcedDuration = -1, Action? started = null, Action? finished = null)
    {
        var isRunningAlready = state == oldStateName && state == Animator.CurrentState;
        if (isRunningAlready && finished == null) return -1;

        var length = Animator.ClipLength(state);
        var duration = forcedDuration > 0 ? forcedDuration : length;
        var hasStarted = TryStart(state, length / duration, finished);
        if (!hasStarted) return -1;

        started?.Invoke();
        return finished == null ? -1 : duration;
    }

    /// <summary>Plays a random one of the animations whose names start with the prefix.</summary>
    public void PlayRandomStop(string prefix)
    {
        var clips = Animator.States.Where(clip => clip.Name.StartsWith(prefix, StringComparison.Ordinal)).ToList();
        if (clips.Count > 0) Play(Chance.Pick(clips).Name);
    }

    /// <summary>The place of the HP bar, seen from the figure's feet, or null if the bar is above the head.</summary>
    public Vector3? BarAnchor(bool isFriend)
    {
        var anchor = isFriend ? hpPosBottom : hpPosTop;
        return anchor == Vector3.Zero ? null : anchor;
    }

    public BoxCollider InitBoxCollider()
    {
        var box = Owner.GetOrAdd<BoxCollider>();
        if (Figure.Art?.Sheet is not { } sheet) return box;
        box.Size = new Vector3(2 * sheet.HalfWidth, sheet.Height, TouchDepth);
        box.Centre = new Vector3(0, sheet.Height / 2, 0);
        return box;
    }

    protected override void OnCreated() => Animator.Happened += name => onEvent?.Invoke(name);

    private bool TryStart(string state, float speed, Action? endedOrInterrupted)
    {
        var isKnown = Animator.Play(state, End);
        if (!isKnown) return false;

        oldStateName = state;
        onEvent = null;
        Animator.Speed = speed;
        return true;

        void End()
        {
            // An animation that has interrupted this one keeps its own speed.
            if (Animator.IsResting) Animator.Speed = 1;
            endedOrInterrupted?.Invoke();
        }
    }
}
