namespace Yorunami.Client;

public sealed class ScaledToParent : Component
{
    protected override void OnEnabled() => Fit();

    // A new object often gets its size only after it was enabled.
    protected override void OnStarted() => Fit();

    private void Fit() => Transform.LocalScale = new Vector3(Transform.Parent!.Width / Transform.Width);
}
