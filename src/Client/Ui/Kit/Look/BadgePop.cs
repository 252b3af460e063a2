namespace Yorunami.Client;

/// <summary>Lets a badge appear large and shrink to its size at once.</summary>
public sealed class BadgePop : Component
{
    private const float StartScale = 1.3f, Seconds = 0.2f;

    private Tween? pop;

    protected override void OnEnabled() =>
        pop = Transform.TweenScale(Transform.LocalScale * StartScale, Seconds).From().Unscaled();

    protected override void OnDisabled() => pop?.Complete();
}
