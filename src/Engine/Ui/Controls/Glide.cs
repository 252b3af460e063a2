namespace Yorunami.Engine;

/// <summary>
/// A number that moves to a target in unscaled time. It is computed only when it is read, so it needs no step in each frame.
/// </summary>
internal readonly record struct Glide(float From, float To, double StartTime, float Seconds, Ease Ease)
{
    public float Value => Seconds <= 0 ? To : float.Lerp(From, To, Ease.At((float)(Clock.UnscaledTime - StartTime) / Seconds));

    public Glide Towards(float target, float seconds, Ease ease = Ease.OutQuad) =>
        new(Value, target, Clock.UnscaledTime, seconds, ease);
}
