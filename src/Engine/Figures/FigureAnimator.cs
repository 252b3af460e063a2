namespace Yorunami.Engine;

/// <summary>
/// Plays the rig's clips on its object's figure. After one pass of a clip, the figure returns to its resting clip, unless it has
/// died.
/// </summary>
public sealed class FigureAnimator : AnimatorBase
{
    private const string Death = "Die";
    private const float NodDegrees = 7, NodDepth = 8;

    private readonly Pose poseBefore = new();
    private float blendShare = 1, skippedSeconds, secondsToStandStill;
    private Action? callback;
    private bool isKept;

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

    protected override float StepSpeed => secondsToStandStill > 0 ? 0 : Speed;

    private Figure? Figure => field ??= Get<Figure>();

    /// <summary>Plays a clip once. Returns false for an unknown clip.</summary>
    /// <param name="finished">Called once, at the end of the clip or when another clip interrupts it.</param>
    public bool Play(string state, Action? finished)
    {
        if (!Play(state)) return false;

        // Not earlier, since Play still needs the callback of the clip before.
        callback = finished;
        return true;
    }

    /// <summary>
    /// Plays a clip until another one is played. The clip loops, or keeps its last pose. Returns false for an unknown clip.
    /// </summary>
    /// <param name="finished">Called once, at the end of the first pass or when another clip interrupts it.</param>
    public bool Keep(string state, Action? finished = null)
    {
        if (!Play(state, finished)) return false;
        isKept = true;
        return true;
    }

    public void Rest() => Play(RestState);

    public void StandStill(float seconds) => secondsToStandStill = Math.Max(secondsToStandStill, seconds);

    protected override void OnCreated() => PassEnded.Add(EndPass);

    protected override Clip? FindClip(string state)
    {
        if (Figure?.Rig is not { } rig) return null;
        return Figure.Art?.FindOwnClip(rig, state) ?? rig.FindClip(state);
    }

    protected override void OnPlay(Clip clip)
    {
        poseBefore.CopyFrom(Figure!.Pose);

        // After a full turn the angle is 360, which looks like 0. Without this, the figure would turn all the way back.
        poseBefore[PoseField.Yaw] = MathF.IEEERemainder(poseBefore[PoseField.Yaw], 360);
        var blends = Figure.WasAnimatedSinceEnabled && ((FigureClip)clip).SecondsToBlendIn > 0;
        blendShare = blends ? 0 : 1;
        isKept = false;

        // Figures that appear together begin at different places of the resting clip, so that they don't breathe in step.
        var appearsAtRest = clip.Name == RestState && !Figure.WasAnimatedSinceEnabled;
        skippedSeconds = appearsAtRest ? Random.Shared.NextSingle() * clip.Length : 0;

        // The callback may play another clip. If it were called now, the clip that is just beginning would replace that other
        // clip at once. So the callback is called a moment later.
        var interrupted = TakeCallback();
        if (interrupted is not null) Delay(interrupted, 0);
    }

    // Only a clip that plays skips seconds. Sample shows exactly the time that it is given.
    protected override void PoseWhilePlaying(Clip clip, float time) => Pose(clip, time + skippedSeconds);

    protected override void Pose(Clip clip, float time)
    {
        if (Figure!.Rig == null) return;
        ((FigureClip)clip).Sample(time, Figure.Rig.LagSecondsByField, Figure.Pose);
        if (blendShare < 1) Figure.Pose.BlendFrom(poseBefore, FigureClip.Smooth(blendShare));
        BowHead(Figure.Pose, Figure.Nod);

        // Places the bones by the new pose. In a step of 0 seconds, hair and skirt don't swing.
        Figure.Follow(0);
    }

    protected override void OnStepped(float seconds)
    {
        secondsToStandStill -= Clock.Delta;
        if (blendShare < 1) blendShare = Math.Min(1, blendShare + seconds / ((FigureClip)CurrentClip!).SecondsToBlendIn);
        Figure?.Follow(seconds);
    }

    protected override void OnClipEvent(ClipEvent clipEvent) => Happened?.Invoke(clipEvent.Method);

    private static void BowHead(Pose pose, float nod)
    {
        pose[PoseField.HeadAngle] += NodDegrees * nod;
        pose[PoseField.HeadY] -= NodDepth * nod;

        // This moves the face on the head.
        pose[PoseField.Nod] += nod;
    }

    private void EndPass(string state)
    {
        // The callback is taken first. Otherwise Rest would treat the clip as interrupted, and call back a moment later.
        var finished = TakeCallback();
        var returnsToRest = !isKept && !IsResting && state != Death;
        if (returnsToRest) Rest();
        finished?.Invoke();
    }

    private Action? TakeCallback()
    {
        var taken = callback;
        callback = null;
        return taken;
    }
}
