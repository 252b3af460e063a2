namespace Yorunami.Engine;

/// <summary>A component that changes how its object and everything below it is drawn.</summary>
public abstract class CanvasGroupStyle : Component
{
    internal abstract void Apply(ref Brush brush);
}
