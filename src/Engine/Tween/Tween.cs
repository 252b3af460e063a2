namespace Yorunami.Engine;

/// <summary>
/// Moves a value over some time. A tween is bound to an object, and ends when the object is destroyed. Its first update comes in
/// the next tween phase of a frame.
/// </summary>
public abstract class Tween : ICompletion
{
    public const int Endless = -1;

    private readonly EngineObject owner;
    private readonly TweenRunner runner = Host.Service<TweenRunner>();
    private Action? onStart, onUpdate, onPass, onComplete;
    private Ease ease = Ease.OutQuad;
    private float delay;
    private int passes = 1, passesDone;
    private bool backAndForth, unscaled, hasStartValue, started, updatedBefore;
    private double elapsed;

    private protected Tween(EngineObject owner, float duration)
    {
        this.owner = owner;
        Duration = Math.Max(duration, 0);
        runner.Enlist(this);
    }

    /// <summary>Whether the tween was completed or killed.</summary>
    public bool IsDone { get; private set; }

    public bool IsPaused { get; set; }

    /// <summary>How many seconds one pass takes.</summary>
    public float Duration { get; private protected set; }

    internal bool IsEnlisted { get; set; }
    internal bool IsInSequence { get; set; }

    /// <summary>An endless tween counts with one pass.</summary>
    internal float TotalLength => delay + Duration * Math.Max(passes, 1);

    public static Tween To(EngineObject owner, Func<float> get, Action<float> set, float end, float seconds) =>
        new ValueTween<float>(owner, get, set, end, seconds, (a, b, t) => a + (b - a) * t);

    public static Tween To(EngineObject owner, Func<Vector2> get, Action<Vector2> set, Vector2 end, float seconds) =>
        new ValueTween<Vector2>(owner, get, set, end, seconds, (a, b, t) => a + (b - a) * t);

    public static Tween To(EngineObject owner, Func<Vector3> get, Action<Vector3> set, Vector3 end, float seconds) =>
        new ValueTween<Vector3>(owner, get, set, end, seconds, (a, b, t) => a + (b - a) * t);

    public static Tween To(EngineObject owner, Func<Color> get, Action<Color> set, Color end, float seconds) =>
        new ValueTween<Color>(owner, get, set, end, seconds, Color.Lerp);

    public static Tween Number(EngineObject owner, float start, float end, float seconds, Action<float> set) =>
        To(owner, () => start, set, end, seconds);

    public static void KillAllOf(EngineObject owner) =>
        Host.Service<TweenRunner>().KillWhere(tween => ReferenceEquals(tween.owner, owner));

    public Tween Eased(Ease value) => With(() => ease = value);

    public Tween Delayed(float seconds) => With(() => delay = seconds);

    public Tween Unscaled(bool value = true) => With(() => unscaled = value);

    /// <param name="count">
    /// How many passes there are; 0 is taken as 1. With <paramref name="backAndForth"/>, two passes go there and back.
    /// </param>
    public Tween Looped(int count = Endless, bool backAndForth = false) => With(() =>
    {
        passes = count == 0 ? 1 : count;
        this.backAndForth = backAndForth;
    });

    public Tween OnStart(Action callback) => With(() => onStart = callback);

    public Tween OnUpdate(Action callback) => With(() => onUpdate = callback);

    public Tween OnPass(Action callback) => With(() => onPass = callback);

    public Tween OnComplete(Action callback) => With(() => onComplete = callback);

    /// <summary>Turns the tween round: the value jumps to the given end now, and goes back to where it was.</summary>
    public Tween From() => With(() =>
    {
        TurnRound();
        hasStartValue = true;
    });

    /// <summary>Stops in place, without a callback.</summary>
    public void Kill() => IsDone = true;

    /// <summary>Jumps to the end and runs the completion inside this call.</summary>
    public void Complete()
    {
        if (IsDone || owner.IsGone) return;
        Begin();
        Finish();
    }

    /// <summary>Runs the tween again from its first start value, also when it is over.</summary>
    public void Restart()
    {
        Rewind();
        runner.Enlist(this);
    }

    public override string ToString() => $"a tween of {owner}";

    internal void Rewind()
    {
        IsDone = false;
        started = false;
        updatedBefore = false;
        elapsed = 0;
        passesDone = 0;
        RewindParts();
    }

    internal void Update(FrameClock clock)
    {
        // If the owner is gone, even a paused tween goes on to Seek, which ends it.
        if (IsPaused && !owner.IsGone) return;

        // The first update shows the very beginning, however long the frame was.
        if (updatedBefore) elapsed += unscaled ? clock.UnscaledDelta : clock.Delta;
        updatedBefore = true;
        Seek(elapsed);
    }

    /// <summary>Brings the tween to a certain time, and raises the callbacks on the way there.</summary>
    /// <param name="time">The time in seconds, counted from the beginning of the tween's delay.</param>
    internal void Seek(double time)
    {
        if (owner.IsGone) Kill();

        // Without the tolerance, rounding could make a pass end a frame late.
        var played = time - delay;
        var playedWithTolerance = played + FrameClock.Tolerance;
        if (IsDone || playedWithTolerance < 0) return;
        Begin();
        if (IsDone) return;
        if (Duration <= 0)
        {
            Finish();
            return;
        }

        var pass = (int)(playedWithTolerance / Duration);
        var isOver = passes != Endless && pass >= passes;

        // The tween's last pass is ended by Finish.
        EndPassesBefore(isOver ? passes - 1 : pass);
        if (IsDone) return;
        if (isOver)
        {
            Finish();
            return;
        }

        Advance(pass, (float)(played / Duration - pass));
    }

    private protected virtual void ReadStartValue() { }

    private protected virtual void TurnRound() { }

    private protected virtual void BetweenPasses() { }

    private protected virtual void RewindParts() { }

    /// <summary>Sets the value to what it is at a share of one pass, from 0 to 1. The share is already eased.</summary>
    private protected abstract void Show(float share);

    private void Begin()
    {
        // The start value is read only once, since a tween that is restarted begins at its first start value.
        if (!hasStartValue) ReadStartValue();
        hasStartValue = true;
        if (started) return;
        started = true;
        EngineLog.Guard(onStart, this);
    }

    private void EndPassesBefore(int pass)
    {
        for (; passesDone < pass && !IsDone; passesDone++)
        {
            BetweenPasses();
            EngineLog.Guard(onPass, this);
        }
    }

    private void Advance(int pass, float share)
    {
        Show(ease.At(IsBackward(pass) ? 1 - share : share));
        EngineLog.Guard(onUpdate, this);
    }

    private void Finish()
    {
        // This comes before the callbacks, so that one of them can restart the tween.
        IsDone = true;
        var endsWhereItBegan = passes != Endless && IsBackward(passes - 1);
        Show(endsWhereItBegan ? 0 : 1);
        EngineLog.Guard(onUpdate, this);
        EngineLog.Guard(onPass, this);
        EngineLog.Guard(onComplete, this);
    }

    private bool IsBackward(int pass) => backAndForth && pass % 2 == 1;

    private Tween With(Action change)
    {
        change();
        return this;
    }
}
