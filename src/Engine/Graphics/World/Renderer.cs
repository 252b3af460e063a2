namespace Yorunami.Engine;

/// <summary>
/// Something flat in the world. Cameras draw renderers by sorting order and then from far to near, without a depth buffer;
/// inside a canvas it is drawn at its place in the tree instead.
/// </summary>
public abstract class Renderer : Component, ICanvasDrawable
{
    /// <summary>Higher orders draw over lower ones, whatever their distance.</summary>
    public int SortingOrder { get; set; }

    /// <summary>The painter has it when <see cref="Draw"/> begins.</summary>
    public Material? Material { get; set; }

    /// <summary>The world point whose distance decides the order.</summary>
    public virtual Vector3 SortingPoint => Transform.Position;

    /// <param name="painter">Material and opacity may be changed; they are put back afterwards.</param>
    /// <param name="view">From the world to the screen.</param>
    /// <param name="alpha">What the groups of a canvas leave of it; 1 before a camera.</param>
    public abstract void Draw(Painter painter, in Projection view, float alpha);

    public void DrawOnCanvas(Painter painter, in Matrix4x4 worldToScreen, float alpha) =>
        DrawGuarded(painter, new Projection(worldToScreen), alpha);

    internal void DrawGuarded(Painter painter, in Projection view, float alpha)
    {
        painter.Material = Material;
        try
        {
            Draw(painter, view, alpha);
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, this);
        }
        (painter.Material, painter.Opaque) = (null, false);
    }
}
