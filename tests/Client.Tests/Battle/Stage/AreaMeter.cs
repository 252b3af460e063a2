/*
 * Acts as a painter that draws nothing and adds up the area of the triangles it is given. Layers
 * sets the sum to zero, has the stage's running renderers and then the canvases draw into it, and
 * divides by the screen's area, so one picture that fills the screen counts as 1.
 */
namespace Yorunami.Client.Tests;

/// <summary>Measures the area that the stage and the canvas draw, compared with the screen's.</summary>
internal sealed class AreaMeter : Painter
{
    private float area;

    public override float PixelScale => 1;
    public override Material? Material { get; set; }
    public override bool Opaque { get; set; }

    /// <summary>How many times the pictures of one frame would cover the screen.</summary>
    public float Layers(DrawnStage stage)
    {
        area = 0;
        foreach (var renderer in stage.Owner.GetAllInTree<Renderer>())
        {
            if (renderer.IsRunning && Canvas.Of(renderer.Owner) == null) renderer.Draw(this, stage.Camera.Lens.Projection, 1);
        }

        Canvas.DrawBelowOverlays(this);
        return area / (Screen.Size.X * Screen.Size.Y);
    }

    /// <summary>
    /// Four corners make one quad, which is split along the diagonal from corner 0 to corner 2.
    /// </summary>
    public override void Quads(Texture? texture, ReadOnlySpan<Vertex> vertices)
    {
        for (var i = 0; i < vertices.Length; i += 4) Triangles(texture, vertices.Slice(i, 4), [0, 1, 2, 0, 2, 3]);
    }

    public override void Triangles(Texture? texture, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices)
    {
        for (var i = 0; i < indices.Length; i += 3)
        {
            var corner = OnScreen(vertices[indices[i]]);
            var a = OnScreen(vertices[indices[i + 1]]) - corner;
            var b = OnScreen(vertices[indices[i + 2]]) - corner;
            area += Math.Abs(a.X * b.Y - a.Y * b.X) / 2;
        }
    }

    public override void KeepPicture(Rect screenRect) { }

    public override void CoverWithKept(Rect screenRect, float alpha) { }

    public override void PushClip(Rect screenRect) { }

    public override void PopClip() { }

    /// <summary>
    /// Pulls corners outside the screen to its edge. A triangle wholly to the left gets X = 0 for
    /// all its corners and so adds no area.
    /// </summary>
    private static Vector2 OnScreen(Vertex vertex) => Vector2.Clamp(vertex.Position, Vector2.Zero, Screen.Size);
}
