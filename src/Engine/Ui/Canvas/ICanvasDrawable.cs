namespace Yorunami.Engine;

/// <summary>
/// A renderer of the world, such as a figure or particles, that can also stand on a canvas at its place in the tree.
/// </summary>
public interface ICanvasDrawable
{
    void DrawOnCanvas(Painter painter, in Matrix4x4 worldToScreen, float alpha);
}
