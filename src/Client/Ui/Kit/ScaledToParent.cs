namespace Yorunami.Client;

/// <summary>Lets a thing that is drawn at one size serve at any: it is scaled to the width of its parent.</summary>
public sealed class ScaledToParent : Component
{
    protected override void OnEnabled() => Fit();

    // A new object is often given its size just after it was made.
    protected override void OnStarted() => Fit();

    private void Fit() => Transform.LocalScale = new Vector3(Transform.Parent!.Width / Transform.Width);
}
