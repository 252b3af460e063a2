/*
 * Takes the place of a painter and keeps the texture and two opposite corners of each quad, in the
 * order of painting. UploadForReplay then turns these notes into raylib textures and ready
 * arguments, so the action it returns does nothing but draw. Material, opacity and clipping have
 * no effect on the replay.
 */
using Raylib_cs;
using Material = Yorunami.Engine.Material;

namespace Yorunami.Bench;

/// <summary>Notes upright quads, to draw them again by bare library calls.</summary>
internal sealed class QuadRecorder : Painter
{
    private readonly List<(Texture Texture, Vertex UpperLeft, Vertex LowerRight)> quads = [];

    public override float PixelScale => 1;
    public override Material? Material { get; set; }
    public override bool Opaque { get; set; }

    public override void Quads(Texture? texture, ReadOnlySpan<Vertex> vertices)
    {
        // Four vertices make a quad. Its second and fourth are opposite corners, which is enough
        // only while the quad is upright.
        for (var i = 0; i < vertices.Length; i += 4) quads.Add((texture!, vertices[i + 1], vertices[i + 3]));
    }

    public override void Triangles(Texture? texture, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices) =>
        throw new NotSupportedException("Only quads are recorded");

    public override void PushClip(Rect screenRect) { }

    public override void PopClip() { }

    /// <summary>Needs an open window. Returns what draws the quads.</summary>
    public Action UploadForReplay()
    {
        // Each distinct texture is uploaded once, however many quads use it. The calls keep the
        // recorded order, so overlapping quads cover each other as before. Quads noted later
        // aren't in the returned action.
        var uploaded = quads.Select(quad => quad.Texture).Distinct().ToDictionary(texture => texture, Upload);
        var calls = quads.ConvertAll(quad => CallFor(uploaded[quad.Texture], quad.UpperLeft, quad.LowerRight));
        return () =>
        {
            foreach (var (texture, source, target, tint) in calls)
                Raylib.DrawTexturePro(texture, source, target, Vector2.Zero, 0, tint);
        };
    }

    private static (Texture2D, Rectangle, Rectangle, Raylib_cs.Color) CallFor(Texture2D texture, Vertex from, Vertex to)
    {
        var pixels = new Vector2(texture.Width, texture.Height);
        var source = new Rectangle(from.Uv * pixels, (to.Uv - from.Uv) * pixels);
        // Recorded heights count from the bottom, raylib's from the top. On a screen 100 high,
        // corners (10, 80) and (50, 60) give a target at (10, 20) of size 40 by 20; Abs is needed
        // as the height comes out as -20.
        var target = new Rectangle(
            from.Position with { Y = Screen.Size.Y - from.Position.Y }, Vector2.Abs(to.Position - from.Position));
        // The upper left corner's colour tints the whole quad, its bytes taken in memory order as
        // red, green, blue and alpha.
        var tint = BitConverter.GetBytes(from.Color);
        return (texture, source, target, new Raylib_cs.Color(tint[0], tint[1], tint[2], tint[3]));
    }

    private static Texture2D Upload(Texture texture)
    {
        var uploaded = Raylib.LoadTextureFromImage(Raylib.LoadImageFromMemory(".png", texture.EncodePng()));
        Raylib.SetTextureFilter(uploaded, TextureFilter.Bilinear);
        return uploaded;
    }
}
