namespace Yorunami.Engine;

/// <summary>
/// Something flat in the world. Cameras draw renderers by their sorting order, and those with the same order from far to near. On
/// a canvas, a renderer is drawn at its place in the tree instead.
/// </summary>
public abstract class Renderer : Component, ICanvasDrawable
{
    /// <summary>A renderer with a higher number is drawn over one with a lower number.</summary>
    public int SortingOrder { get; set; }

    /// <summary>The painter already has the material when <see cref="Draw"/> begins.</summary>
    public Material? Material { get; set; }

    /// <summary>
    /// The world point whose distance from the camera decides the order among renderers with the same <see cref="SortingOrder"/>.
    /// </summary>
    public virtual Vector3 SortingPoint => Transform.Position;

    /// <param name="painter">Its Material and Opaque may be changed; they are reset afterwards.</param>
    /// <param name="alpha">On a canvas, the alpha of all groups that contain the renderer; 1 for a camera.</param>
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
        painter.Material = null;
        painter.Opaque = false;
    }
}
