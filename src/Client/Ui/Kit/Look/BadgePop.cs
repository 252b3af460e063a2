namespace Yorunami.Client;

/// <summary>Pops a badge whenever it appears.</summary>
public sealed class BadgePop : Component
{
    private const float StartScale = 1.3f, Seconds = 0.2f;

    private Tween? pop;

    protected override void OnEnabled() =>
        pop = Transform.TweenScale(Transform.LocalScale * StartScale, Seconds).From().Unscaled();

    protected override void OnDisabled() => pop?.Complete();
}
