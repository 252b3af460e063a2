/*
 * Gives canvas tests a root, boxes, pointer gestures and a way to look at the drawn result. The
 * constructor makes the root, Box hangs rectangles under it, and the gesture methods feed input
 * and then step the host so that it takes effect. Draw does not step; it paints the present state
 * into a new recorder.
 */
namespace Yorunami.Engine.Tests;

/// <summary>The base of tests with a canvas, a pointer, and a painter that only records what is drawn.</summary>
public abstract class CanvasTest : HostTest
{
    /// <summary>
    /// The canvas centre in pointer and painter coordinates. Boxes are placed around the centre, so
    /// adding an offset to this turns a box position into a screen position.
    /// </summary>
    protected static readonly Vector2 Middle = new(568, 320);

    protected CanvasTest() => Root = new SceneObject("canvas").Add<Canvas>().Owner;

    protected SceneObject Root { get; }

    /// <summary>Makes a rectangle that can be touched, around a point of its parent.</summary>
    protected SceneObject Box(
        string name, float width = 100, float height = 100, SceneObject? parent = null, Vector2 at = default)
    {
        var box = new SceneObject(name, parent ?? Root);
        box.Transform.Size = new Vector2(width, height);
        box.Transform.AnchoredPosition = at;
        box.Add<Image>();
        return box;
    }

    /// <summary>
    /// The pointer stays down until Release, so a test can step, drag or draw in between.
    /// </summary>
    protected void Press(float x = 0, float y = 0)
    {
        InputFeed.MovePointer(Middle + new Vector2(x, y));
        InputFeed.Press();
        Host.Step();
    }

    protected void MoveTo(float x, float y)
    {
        InputFeed.MovePointer(Middle + new Vector2(x, y));
        Host.Step();
    }

    protected void Release()
    {
        InputFeed.Release();
        Host.Step();
    }

    /// <summary>
    /// Press and release fall into separate frames, since each steps the host.
    /// </summary>
    protected void Tap(float x = 0, float y = 0)
    {
        Press(x, y);
        Release();
    }

    /// <summary>
    /// Overlays are painted last, so the last vertex recorded belongs to whatever lies on top.
    /// </summary>
    protected static RecordingPainter Draw()
    {
        var painter = new RecordingPainter();
        Canvas.DrawBelowOverlays(painter);
        Canvas.DrawOverlays(painter);
        return painter;
    }

    protected sealed class RecordingPainter : Painter
    {
        public List<Vertex> Vertices { get; } = [];
        public List<Rect> Clips { get; } = [];
        /// <summary>
        /// Sums up triangles, so a spot that is painted twice counts twice.
        /// </summary>
        public float Area { get; private set; }

        /// <summary>
        /// Worked out anew at each read. At least one vertex must be recorded, because Aggregate
        /// without a seed throws on an empty list.
        /// </summary>
        public Rect Bounds => Rect.Between(
            Vertices.Select(vertex => vertex.Position).Aggregate(Vector2.Min),
            Vertices.Select(vertex => vertex.Position).Aggregate(Vector2.Max));

        /// <summary>
        /// One canvas unit is one pixel here, which lets tests state pixel distances in plain
        /// units.
        /// </summary>
        public override float PixelScale => 1;
        public override Material? Material { get; set; }
        public override bool Opaque { get; set; }

        public override void Quads(Texture? texture, ReadOnlySpan<Vertex> vertices) =>
            Triangles(texture, vertices, [0, 1, 2, 0, 2, 3]);

        public override void Triangles(Texture? texture, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices)
        {
            Vertices.AddRange(vertices);
            for (var i = 0; i < indices.Length; i += 3)
            {
                var corner = vertices[indices[i]].Position;
                var a = vertices[indices[i + 1]].Position - corner;
                var b = vertices[indices[i + 2]].Position - corner;
                // Half the cross product of two sides is the triangle's area: sides (100, 0) and
                // (0, 100) give 5,000. Abs makes the winding irrelevant.
                Area += Math.Abs(a.X * b.Y - a.Y * b.X) / 2;
            }
        }

        public override void KeepPicture(Rect screenRect) { }

        public override void CoverWithKept(Rect screenRect, float alpha) { }

        /// <summary>
        /// Clips are collected and stay listed after PopClip, so tests see each one that was
        /// pushed.
        /// </summary>
        public override void PushClip(Rect screenRect) => Clips.Add(screenRect);

        public override void PopClip() { }
    }
}
