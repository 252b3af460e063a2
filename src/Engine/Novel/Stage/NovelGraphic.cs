namespace Yorunami.Engine;

/// <summary>
/// A character or a thing on a layer. It moves by itself: it walks to its place, breathes, blinks and makes gestures. Its rhythm
/// is computed from its name, so two graphics with the same name move together.
/// </summary>
public sealed class NovelGraphic : SortedNode
{
    private const float EntranceDistance = 80, MakeRoomDistance = 112, MakeRoomFromMiddle = 336;

    private const float WalkRate = 13, LightRate = 20, ShadeShrink = 0.1f;
    private const float BreathSeconds = 2.4f, BreathDepth = 0.008f, GestureSeconds = 0.42f;
    private const float LeastSecondsToBlink = 3, MoreSecondsToBlink = 2, BlinkSeconds = 0.09f, LipSeconds = 0.11f;

    private NovelLayerGroup group = null!;
    private Image? image;
    private Sprite? plain, blinking, talking;
    private float x, goal, alpha, gestureTime;
    private float presentBrightness = 1;

    // Keeps graphics with different names out of step, from 0 to below 1.
    private float phase;

    private Gesture gesture;
    private bool isLeaving;

    public string Name => Owner.Name;

    /// <summary>
    /// The brightness to which the graphic changes softly. At 1 it has its own colours, and at 0 the colour of the ambient light.
    /// A darker graphic is also a little smaller.
    /// </summary>
    public float Brightness { get; set; } = 1;

    public bool IsMirrored { get; set; }
    public float FadeSeconds { get; set; } = 0.25f;

    /// <summary>The name of the file with the graphic's plain picture.</summary>
    public string File { get; private set; } = "";

    /// <summary>The graphic's present place, measured from the middle of the screen.</summary>
    public float X => x;

    public void Make(Gesture movement)
    {
        if (movement == Gesture.None) return;

        gesture = movement;
        gestureTime = 0;
    }

    internal void Enter(float place)
    {
        group = Owner.GetInParents<NovelLayerGroup>()!;
        x = place + Math.Sign(place) * EntranceDistance;
        phase = Name.Sum(letter => letter * 37) % 100 / 100f;
    }

    internal void Show(List<(NovelPicture Part, Sprite Sprite)> picture, float place)
    {
        goal = place;
        image?.Owner.Destroy();
        image = null;
        File = "";
        if (picture is [var (part, sprite), ..])
        {
            image = part.ShowOn(Owner, sprite);
            File = part.File;
        }

        plain = image?.Sprite;
        blinking = picture.Find(each => each.Part.Motion == PictureMotion.Blink).Sprite;
        talking = picture.Find(each => each.Part.Motion == PictureMotion.Talk).Sprite;
        Pose();
    }

    /// <summary>Lets the graphic walk off and fade. Then it destroys itself.</summary>
    internal void Leave()
    {
        isLeaving = true;
        goal += Math.Sign(goal) * EntranceDistance;
        FadeSeconds /= 2;
    }

    protected override void OnFrame()
    {
        var step = Clock.UnscaledDelta;
        var fadeShare = step / Math.Max(FadeSeconds, step);
        alpha = Math.Clamp(isLeaving ? alpha - fadeShare : alpha + fadeShare, 0, 1);

        // Place and brightness come nearer to their goals, quickly at first and then more slowly.
        x = float.Lerp(goal + DistanceAside(), x, MathF.Exp(-WalkRate * step));
        presentBrightness = float.Lerp(Brightness, presentBrightness, MathF.Exp(-LightRate * step));
        gestureTime += step;
        Pose();
        if (isLeaving && alpha <= 0) Owner.Destroy();
    }

    // How far the graphic steps aside while the reader answers. A graphic in the middle goes further, and to the left.
    private float DistanceAside()
    {
        if (!group.LeavesMiddleFree) return 0;
        return goal == 0 ? -MakeRoomFromMiddle : Math.Sign(goal) * MakeRoomDistance;
    }

    private void Pose()
    {
        var size = 1 - ShadeShrink * (1 - presentBrightness);
        var breath = group.Breathes ? BreathAt(Clock.UnscaledTime) : 0;

        // A graphic in the middle doesn't come from a side. It rises a little instead.
        var transparency = 1 - alpha;
        var y = goal == 0 ? -transparency * transparency * EntranceDistance / 2 : 0;
        Transform.LocalScale = new Vector3(IsMirrored ? -size : size, size + breath, 1);
        Transform.AnchoredPosition = new Vector2(x, y) + GestureOffset(Math.Min(gestureTime / GestureSeconds, 1));
        if (image == null) return;

        image.Color = Color.Lerp(group.AmbientLight, Color.White, presentBrightness).WithAlpha(alpha);
        image.Sprite = FaceAt(Clock.UnscaledTime) ?? plain;
    }

    private float BreathAt(double time) => BreathDepth * (float)double.SinPi(2 * (time / BreathSeconds + phase));

    // The face that the graphic makes at a moment while it talks or blinks; null for the plain face.
    private Sprite? FaceAt(double time)
    {
        if (group.Talking == Name && talking is not null) return (int)(time / LipSeconds) % 2 == 0 ? talking : null;

        var secondsBetweenBlinks = LeastSecondsToBlink + MoreSecondsToBlink * phase;
        return time % secondsBetweenBlinks < BlinkSeconds ? blinking : null;
    }

    private Vector2 GestureOffset(float t) => gesture switch
    {
        Gesture.Nod => new Vector2(0, -8 * float.SinPi(t)),
        Gesture.Hop => new Vector2(0, 24 * Math.Abs(float.SinPi(2 * t)) * (1 - t)),
        Gesture.Shake => new Vector2(12 * float.SinPi(7 * t) * (1 - t), 0),
        Gesture.Sink => new Vector2(0, -16 * float.SinPi(MathF.Sqrt(t))),
        _ => Vector2.Zero,
    };
}
