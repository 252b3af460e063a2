namespace Yorunami.Client;

/// <summary>
/// The battle camera. The stage's layers are flat, so it only leans a little to the side and forward, and never turns.
/// </summary>
public sealed class StageCamera : Component
{
    private const float MostSideways = 0.08f, MostForward = 0.4f;
    private const float SwingsPerSecond = 22;

    private Vector2 lean;
    private Tween? move;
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
    }

    private float PresentShake() => shakeLeft > 0 ? shakeStrength * shakeLeft / shakeLength : 0;
}
