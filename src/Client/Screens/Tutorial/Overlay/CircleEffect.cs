namespace Yorunami.Client;

/// <summary>A ring around the thing at which the player should look. It grows and fades again and again.</summary>
public sealed class CircleEffect : Component
{
    private const float Smallest = 0.5f, Largest = 1.5f, GrowSeconds = 1, SecondsUntilFading = 0.4f, RestSeconds = 0.5f;

    [Wired] public AlphaGroup group = null!;

    public void SetCircleEffect()
    {
        Stop();
        group.Alpha = 1;
        Transform.LocalScale = new Vector3(Smallest);
        Transform.TweenScale(Largest, GrowSeconds);
        group.TweenAlpha(0, GrowSeconds - SecondsUntilFading).Delayed(SecondsUntilFading)
            .OnComplete(() => Delay(SetCircleEffect, RestSeconds));
    }

    protected override void OnEnabled() => SetCircleEffect();

    protected override void OnDisabled() => Stop();

    private void Stop()
    {
        CancelAllDelayed();
        Tween.KillAllOf(Transform);
        Tween.KillAllOf(group);
    }
}
