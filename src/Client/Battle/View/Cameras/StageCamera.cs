namespace Yorunami.Client;

/// <summary>
/// The battle's camera. The stage consists of flat layers, so the camera never turns, and moves only a little to the side and
/// forward. To show something from near, it enlarges the picture.
/// </summary>
public sealed class StageCamera : Component
{
    private const float MostSideways = 0.08f, MostForward = 0.4f;
    private const float SwingsPerSecond = 22, SidewaysSwingSpeed = 0.63f, SidewaysSwingSize = 0.6f;
    private const float CloseUp = 1.45f, PunchSize = 1.1f, LingerSize = 1.25f;
    private const float ZoomSeconds = 0.3f, LingerSeconds = 0.35f, PunchSeconds = 0.06f, PunchShakeSeconds = 0.3f;
    private const float PunchShakeInScreenUnits = 5;

    // The focus is this many times as far from the middle of the screen as the unit. Enlarging the picture pushes everything away
    // from the focus, and so the unit towards the middle.
    private const float FocusDistance = 2.2f;

    private Vector2 offsetFromRest;

    // The point of the screen that stays in its place while the picture is enlarged.
    private Vector2 focus;
    private float magnification = 1;
    private Tween? move, zoom;
    private float shakeStrength, shakeLength, shakeLeft;

    public Camera Lens => Owner.GetOrAdd<Camera>();

    /// <summary>Moves the camera to an offset from its place of rest, as far as it may go.</summary>
    /// <param name="offset">The offset in world units: x to the right, y forward.</param>
    public void MoveTo(Vector2 offset, float seconds)
    {
        move?.Kill();
        var end = Vector2.Clamp(offset, new Vector2(-MostSideways, 0), new Vector2(MostSideways, MostForward));
        if (seconds <= 0) offsetFromRest = end;
        else move = Tween.To(this, () => offsetFromRest, value => offsetFromRest = value, end, seconds).Eased(Ease.InOutSine);
    }

    /// <summary>Shows a place from near until <see cref="Back"/>. Actions may move the camera meanwhile.</summary>
    public Tween CloseIn(Vector3 place, float seconds) => CloseIn(place, CloseUp, seconds);

    /// <summary>
    /// Jerks the picture towards the place of a hard blow for a moment, unless the picture is already enlarged.
    /// </summary>
    public void Punch(Vector3 place)
    {
        if (magnification > 1) return;
        CloseIn(place, PunchSize, PunchSeconds).OnComplete(() => Back(ZoomSeconds));
        Shake(PunchShakeInScreenUnits, PunchShakeSeconds);
    }

    /// <summary>Shows a place from near for a moment, such as the place where the last enemy falls.</summary>
    public void Linger(Vector3 place) =>
        CloseIn(place, LingerSize, ZoomSeconds).OnComplete(() => Back(ZoomSeconds).Delayed(LingerSeconds));

    public Tween Back(float seconds) => ZoomTo(newMagnification: 1, fromFocus: focus, toFocus: focus, seconds);

    /// <summary>
    /// Shakes the camera by up to <paramref name="strength"/> screen units, unless it is already shaking more strongly.
    /// </summary>
    public void Shake(float strength, float seconds)
    {
        if (seconds <= 0 || strength < PresentShake()) return;
        shakeStrength = strength;
        shakeLength = seconds;
        shakeLeft = seconds;
    }

    protected override void OnCreated()
    {
        Lens.IsMain = true;
        StageLens.Fit(Lens);
    }

    protected override void OnLateFrame()
    {
        shakeLeft -= Clock.Delta;
        var phase = (shakeLength - shakeLeft) * SwingsPerSecond * MathF.Tau;
        var swing = new Vector3(MathF.Sin(phase * SidewaysSwingSpeed) * SidewaysSwingSize, MathF.Cos(phase), 0);
        var shake = swing * PresentShake() / StageLens.ScaleAt(depth: 0);
        Transform.LocalPosition = StageLens.RestPosition + new Vector3(offsetFromRest.X, 0, offsetFromRest.Y) + shake;
        StageLens.SetMagnification(Lens, magnification, focus);
    }

    private Tween CloseIn(Vector3 place, float newMagnification, float seconds)
    {
        var seen = StageLens.ScreenPointOf(place);
        var middle = Screen.Size.X / 2;
        var newFocus = seen with { X = Math.Clamp(middle + (seen.X - middle) * FocusDistance, 0, Screen.Size.X) };

        var fromFocus = magnification > 1 ? focus : newFocus;
        return ZoomTo(newMagnification, fromFocus, newFocus, seconds);
    }

    private Tween ZoomTo(float newMagnification, Vector2 fromFocus, Vector2 toFocus, float seconds)
    {
        zoom?.Kill();
        var oldMagnification = magnification;
        zoom = Tween.Number(this, 0, 1, seconds, Step).Eased(Ease.InOutSine).Unscaled();
        return zoom;

        void Step(float share)
        {
            magnification = float.Lerp(oldMagnification, newMagnification, share);
            focus = Vector2.Lerp(fromFocus, toFocus, share);
        }
    }

    private float PresentShake() => shakeLeft > 0 ? shakeStrength * shakeLeft / shakeLength : 0;
}
