namespace Yorunami.Client;

/// <summary>A unit's figure as screens and the battle play it.</summary>
public sealed class Unit3DModel : Component
{
    private const float TouchDepth = 0.1f;

    private Action<string>? onEvent;

    /// <summary>The state played last. <see cref="PrivatePlay"/> lets it run on; clear this to have it start anew.</summary>
    public string oldStateName { get; set; } = "";

    public Vector3 hpPosTop { get; set; }
    public Vector3 hpPosBottom { get; set; }

    public Figure Figure => Owner.GetOrAdd<Figure>();

    private FigureAnimator Animator => Figure.Animator;

    /// <summary>Plays one pass of a state. An unknown state plays nothing, but whoever waits for it goes on.</summary>
    /// <param name="eventCallback">Gets the names of the clip's events.</param>
    /// <param name="returnState">What follows instead of the resting state.</param>
    public void Play(string state, Action<string>? eventCallback = null, Action? finished = null, string? returnState = null)
    {
        if (!Start(state, speed: 1, End)) finished?.Invoke();
        else onEvent = eventCallback;

        void End()
        {
            if (returnState != null && Animator.IsResting) Animator.Keep(returnState);
            finished?.Invoke();
        }
    }

    /// <param name="forcedDuration">Above 0, the seconds that the clip is fitted into.</param>
    /// <returns>The seconds until <paramref name="finished"/>; −1 without it or without the state.</returns>
    public float PrivatePlay(string state, float forcedDuration = -1, Action? started = null, Action? finished = null)
    {
        var runsOn = state == oldStateName && state == Animator.CurrentState && finished == null;
        var length = Animator.ClipLength(state);
        var duration = forcedDuration > 0 ? forcedDuration : length;
        if (runsOn || !Start(state, length / duration, finished)) return -1;
        started?.Invoke();
        return finished == null ? -1 : duration;
    }

    /// <summary>Plays one of the clips whose names begin like this, if there is any.</summary>
    public void PlayRandomStop(string prefix)
    {
        var clips = Animator.States.Where(clip => clip.Name.StartsWith(prefix, StringComparison.Ordinal)).ToList();
        if (clips.Count > 0) Play(Chance.Pick(clips).Name);
    }

    /// <summary>From the foot, where that side's HP bar stands; none where the record leaves it over the head.</summary>
    public Vector3? BarAnchor(bool isFriend) =>
        (isFriend ? hpPosBottom : hpPosTop) is var anchor && anchor != Vector3.Zero ? anchor : null;

    public BoxCollider InitBoxCollider()
    {
        var box = Owner.GetOrAdd<BoxCollider>();
        if (Figure.Art?.Sheet is not { } sheet) return box;
        box.Size = new Vector3(2 * sheet.HalfWidth, sheet.Height, TouchDepth);
        box.Centre = new Vector3(0, sheet.Height / 2, 0);
        return box;
    }

    protected override void OnCreated() => Animator.Happened += name => onEvent?.Invoke(name);

    private bool Start(string state, float speed, Action? finished)
    {
        if (!Animator.Play(state, End)) return false;
        (oldStateName, onEvent, Animator.Speed) = (state, null, speed);
        return true;

        void End()
        {
            if (Animator.IsResting) Animator.Speed = 1;
            finished?.Invoke();
        }
    }
}
