namespace Yorunami.Engine;

/// <summary>Plays the rig's clips on the figure beside it. After one pass a clip gives way to the resting one.</summary>
public sealed class FigureAnimator : AnimatorBase
{
    /// <summary>The one clip whose last pose stays.</summary>
    private const string Final = "Die";

    private const float NodAngle = 7, NodDepth = 8;

    private readonly Pose before = new();
    private Action? waiting;
    private float blend = 1, phase, standstill;
    private bool keepsGoing;

    /// <summary>The clip's events by name, in order, once a pass.</summary>
    public event Action<string>? Happened;

    public override IReadOnlyList<Clip> States => Figure?.Rig?.Clips ?? [];

    /// <summary>The clip that the figure returns to. When it is resting it changes over at once.</summary>
    public string RestState
    {
        get;
        set
        {
            var changesOver = IsResting && field != value;
            field = value;
            if (changesOver) Rest();
        }
    } = "Rest";

    public bool IsResting => CurrentClip == FindClip(RestState);

    protected override Clip FirstState => FindClip(RestState) ?? base.FirstState;

    protected override float Pace => standstill > 0 ? 0 : Speed;

    private Figure? Figure => field ??= Get<Figure>();

    /// <param name="finished">Called once: at the end of the first pass, or when another clip cuts it short.</param>
    public bool Play(string state, Action? finished) => Play(state, finished, goesOn: state == Final);

    /// <summary>Plays a clip that doesn't give way: it loops, or holds its last pose.</summary>
    public bool Keep(string state, Action? firstPassEnded = null) => Play(state, firstPassEnded, goesOn: true);

    public void Rest() => Play(RestState);

    /// <summary>Freezes the figure for a moment, as when a blow lands.</summary>
    public void StandStill(float seconds) => standstill = Math.Max(standstill, seconds);

    protected override void OnCreated() => PassEnded.Add(EndPass);

    protected override Clip? FindClip(string state) =>
        Figure?.Rig is not { } rig ? null : Figure.Art?.FindClip(rig, state) ?? rig.FindClip(state);

    protected override void OnPlay(Clip clip)
    {
        before.CopyFrom(Figure!.Pose);

        // A figure that has spun round must not spin back.
        before[PoseField.Yaw] = MathF.IEEERemainder(before[PoseField.Yaw], 360);
        blend = Figure.HasMoved && ((FigureClip)clip).Blend > 0 ? 0 : 1;
        keepsGoing = clip.Name == Final;

        // Figures that come to rest together must not breathe in step.
        phase = clip.Name == RestState && !Figure.HasMoved ? Random.Shared.NextSingle() * clip.Length : 0;
        if (Interlocked.Exchange(ref waiting, null) is { } cutShort) Delay(cutShort, 0);
    }

    protected override void Pose(Clip clip, float time)
    {
        if (Figure!.Rig == null) return;
        ((FigureClip)clip).Sample(time + phase, Figure.Rig.Lags, Figure.Pose);
        if (blend < 1) Figure.Pose.BlendFrom(before, FigureClip.Smooth(blend));
        Figure.Pose[PoseField.HeadAngle] += NodAngle * Figure.Nod;
        Figure.Pose[PoseField.HeadY] -= NodDepth * Figure.Nod;
        Figure.Pose[PoseField.Nod] += Figure.Nod;
        Figure.Follow(0);
    }

    protected override void OnStepped(float seconds)
    {
        standstill -= Clock.Delta;
        if (blend < 1) blend = Math.Min(1, blend + seconds / ((FigureClip)CurrentClip!).Blend);
        Figure?.Follow(seconds);
    }

    protected override void OnClipEvent(ClipEvent clipEvent) => Happened?.Invoke(clipEvent.Method);

    private bool Play(string state, Action? finished, bool goesOn)
    {
        if (!Play(state)) return false;
        (waiting, keepsGoing) = (finished, goesOn);
        return true;
    }

    private void EndPass(string state)
    {
        var finished = Interlocked.Exchange(ref waiting, null);
        if (!keepsGoing && !IsResting) Rest();
        finished?.Invoke();
    }
}
