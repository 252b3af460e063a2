namespace Yorunami.Engine;

/// <summary>
/// Plays the rig's clips on its object's figure. After one pass of a clip, the figure returns to its resting clip.
/// </summary>
public sealed class FigureAnimator : AnimatorBase
{
    // The only clip after which Play doesn't return to the resting clip.
    private const string Final = "Die";

    // How far a bowed head turns, in degrees, and how far it sinks, in canvas units.
    private const float NodAngle = 7, NodDepth = 8;

    // The pose that the figure had before the clip, and how far the clip's pose has replaced it, from 0 to 1.
    private readonly Pose before = new();
    private float blend = 1;

    // Called once, at the end of the clip or when another clip interrupts it.
    private Action? callback;

    // How many seconds are skipped at the start of the clip. This is 0, except in the resting clip with which a figure appears.
    private float phase;

    // For how many more seconds the figure is held still.
    private float standstill;

    // Whether the figure stays in this clip after the first pass, instead of returning to the resting clip.
    private bool keepsGoing;

    /// <summary>Raised with the name of each event of the clip, in order, once in every pass.</summary>
    public event Action<string>? Happened;

    public override IReadOnlyList<Clip> States => Figure?.Rig?.Clips ?? [];

    /// <summary>
    /// The name of the resting clip, to which the figure returns. If the name changes while the figure rests, the new clip is
    /// played at once.
    /// </summary>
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

    /// <summary>Plays a clip once. Returns false for an unknown clip.</summary>
    /// <param name="finished">Called once, at the end of the clip or when another clip interrupts it.</param>
    public bool Play(string state, Action? finished) => Play(state, finished, goesOn: state == Final);

    /// <summary>
    /// Plays a clip until another one is played. The clip loops, or keeps its last pose. Returns false for an unknown clip.
    /// </summary>
    public bool Keep(string state, Action? firstPassEnded = null) => Play(state, firstPassEnded, goesOn: true);

    public void Rest() => Play(RestState);

    /// <summary>Holds the figure still for some seconds, as when a blow lands.</summary>
    public void StandStill(float seconds) => standstill = Math.Max(standstill, seconds);

    protected override void OnCreated() => PassEnded.Add(EndPass);

    protected override Clip? FindClip(string state) =>
        Figure?.Rig is not { } rig ? null : Figure.Art?.FindClip(rig, state) ?? rig.FindClip(state);

    protected override void OnPlay(Clip clip)
    {
        before.CopyFrom(Figure!.Pose);

        // After a full turn the angle is 360, which looks like 0. Without this, the figure would turn all the way back.
        before[PoseField.Yaw] = MathF.IEEERemainder(before[PoseField.Yaw], 360);
        blend = Figure.HasBegun && ((FigureClip)clip).Blend > 0 ? 0 : 1;
        keepsGoing = clip.Name == Final;

        // Figures that appear together begin at different places of the resting clip, so that they don't breathe in step.
        phase = clip.Name == RestState && !Figure.HasBegun ? Random.Shared.NextSingle() * clip.Length : 0;

        // The callback may play another clip. If it were called now, the clip that is just beginning would replace that other
        // clip at once. So the callback is called a moment later.
        var interrupted = TakeCallback();
        if (interrupted is not null) Delay(interrupted, 0);
    }

    protected override void Pose(Clip clip, float time)
    {
        if (Figure!.Rig == null) return;
        ((FigureClip)clip).Sample(time + phase, Figure.Rig.Lags, Figure.Pose);
        if (blend < 1) Figure.Pose.BlendFrom(before, FigureClip.Smooth(blend));
        Figure.Pose[PoseField.HeadAngle] += NodAngle * Figure.Nod;
        Figure.Pose[PoseField.HeadY] -= NodDepth * Figure.Nod;
        Figure.Pose[PoseField.Nod] += Figure.Nod;

        // Places the bones by the new pose. In a step of 0 seconds, hair and skirt don't swing.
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

        // These are set only now, because the call above resets them.
        callback = finished;
        keepsGoing = goesOn;
        return true;
    }

    private void EndPass(string state)
    {
        var finished = TakeCallback();
        if (!keepsGoing && !IsResting) Rest();
        finished?.Invoke();
    }

    // Returns the callback and forgets it, so that nobody calls it a second time.
    private Action? TakeCallback()
    {
        var taken = callback;
        callback = null;
        return taken;
    }
}
