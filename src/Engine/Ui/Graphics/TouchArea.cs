namespace Yorunami.Engine;

/// <summary>Takes touches and shows nothing.</summary>
public sealed class TouchArea : Graphic
{
    protected override void Draw(in Brush brush, in Matrix3x2 toScreen) { }
}
