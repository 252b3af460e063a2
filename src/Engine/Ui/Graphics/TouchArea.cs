namespace Yorunami.Engine;

/// <summary>An invisible graphic that catches touches.</summary>
public sealed class TouchArea : Graphic
{
    protected override void Draw(in Brush brush, in Matrix3x2 toScreen) { }
}
