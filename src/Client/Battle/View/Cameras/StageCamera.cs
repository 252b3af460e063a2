namespace Yorunami.Client;

/// <summary>
/// The battle camera. The stage's layers are flat, so it only leans a little to the side and forward, and never turns;
/// for a close look it changes its lens.
/// </summary>
public sealed class StageCamera : Component
{
    private const float MostSideways = 0.08f, MostForward = 0.4f;
    private const float SwingsPerSecond = 22;
    private const float CloseUp = 1.45f, PunchSize = 1.1f, LingerSize = 1.25f;
    private const float PunchSeconds = 0.06f, ReturnSeconds = 0.3f, LingerSeconds = 0.35f, PunchShake = 5;

    /// <summary>Enlarged about a point this much further out, a unit comes towards the middle of the picture.</summary>
    private const float Outwards = 2.2f;

    private Vector2 lean;
    private Vector2 focus;
    private float magnification = 1;
    private Tween? move, zoom;
    private float shakeStrength, shakeLength, shakeLeft;

    public Camera Lens => Owner.GetOrAdd<Camera>();

    /// <param name="offset">From the rest: x to the right, y forward.</param>
    public void MoveTo(Vector2 offset, float seconds)
    {
        move?.Kill();
        var end = Vector2.Clamp(offset, new Vector2(-MostSideways, 0), new Vector2(MostSideways, MostForward));
        if (seconds <= 0) lean = end;
        else move = Tween.To(this, () => lean, value => lean = value, end, seconds).Eased(Ease.InOutSine);
    }

    /// <summary>Closes in on a place of the floor, whatever actions do with the camera meanwhile.</summary>
    public Tween CloseIn(Vector3 place, float seconds) => CloseIn(place, CloseUp, seconds);

    /// <summary>A hard blow throws the picture towards it for a moment.</summary>
    public void Punch(Vector3 place)
    {
        if (magnification > 1) return;
        CloseIn(place, PunchSize, PunchSeconds).OnComplete(() => Back(ReturnSeconds));
        Shake(PunchShake, ReturnSeconds);
    }

    /// <summary>Watches from near how the last enemy falls.</summary>
    public void Linger(Vector3 place) =>
        CloseIn(place, LingerSize, ReturnSeconds).OnComplete(() => Back(ReturnSeconds).Delayed(LingerSeconds));

    public Tween Back(float seconds) => ZoomTo(1, focus, focus, seconds);

    /// <param name="strength">In screen units. A weaker shake doesn't cut a stronger one short.</param>
    public void Shake(float strength, float seconds)
    {
        if (seconds > 0 && strength >= PresentShake()) (shakeStrength, shakeLength, shakeLeft) = (strength, seconds, seconds);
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
        var shake = new Vector3(MathF.Sin(phase * 0.63f) * 0.6f, MathF.Cos(phase), 0) * PresentShake() / StageLens.HeroHeight;
        Transform.LocalPosition = StageLens.RestPosition + new Vector3(lean.X, 0, lean.Y) + shake;
        StageLens.Magnify(Lens, magnification, focus);
    }

    private Tween CloseIn(Vector3 place, float size, float seconds)
    {
        var (seen, middle) = (StageLens.ScreenPointOf(place), Screen.Size.X / 2);
        var about = seen with { X = Math.Clamp(middle + (seen.X - middle) * Outwards, 0, Screen.Size.X) };
        return ZoomTo(size, magnification > 1 ? focus : about, about, seconds);
    }

    private Tween ZoomTo(float end, Vector2 from, Vector2 to, float seconds)
    {
        zoom?.Kill();
        var start = magnification;
        return zoom = Tween.Number(this, 0, 1, seconds, Step).Eased(Ease.InOutSine).Unscaled();

        void Step(float share) => (magnification, focus) = (float.Lerp(start, end, share), Vector2.Lerp(from, to, share));
    }

    private float PresentShake() => shakeLeft > 0 ? shakeStrength * shakeLeft / shakeLength : 0;
}
