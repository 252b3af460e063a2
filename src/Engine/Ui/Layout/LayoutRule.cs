namespace Yorunami.Engine;

/// <summary>
/// A component that sets sizes or places in every frame. First all of them set what is horizontal, then what is vertical, and
/// parents come before their children.
/// </summary>
public abstract class LayoutRule : Component
{
    public abstract void Arrange(Axis axis);

    protected override void OnEnabled() => Host.Service<LayoutRunner>().Add(this);

    protected override void OnDisabled() => Host.Service<LayoutRunner>().Remove(this);
}
