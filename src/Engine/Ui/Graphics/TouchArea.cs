/*
 * Draws nothing and, unlike Text, leaves Touchable as Graphic sets it.
 */
namespace Yorunami.Engine;

public sealed class TouchArea : Graphic
{
    protected override void Draw(in Brush brush, in Matrix3x2 toScreen) { }
}
