namespace Yorunami.Engine;

internal sealed class BatchingPainter(IRasteriser rasteriser) : Painter
{
    private const int MostVertices = BatchList.MostVertices;

    private readonly BatchList batches = new();
    private readonly Stack<Rect> outerClips = [];
    private float pixelScale = 1;
    private Shading shading;
    private Rect clipPixels, screenPixels;

    public override float PixelScale => pixelScale;

    public override bool Opaque { get; set; }

    public override Material? Material
    {
        get;
        set
        {
            field = value;
            shading = Shading.Of(value);
        }
    }

    public void Paint(Vector2 screenSize, float scale, Action<Painter> draw)
    {
        // The pictures of glyphs fit only the scale for which they were painted.
        if (scale == pixelScale) Glyphs.Trim();
        else Glyphs.Clear();
        pixelScale = scale;
        Material = null;
        Opaque = false;
        outerClips.Clear();
        clipPixels = screenPixels = InPixels(Rect.Between(Vector2.Zero, screenSize));
        batches.CoverMap.Resize(screenSize, scale);
        draw(this);
        batches.FlushTo(rasteriser, scale);
    }

    public override void Quads(Texture? texture, ReadOnlySpan<Vertex> vertices)
    {
        while (vertices.Length > MostVertices)
        {
            Quads(texture, vertices[..MostVertices]);
            vertices = vertices[MostVertices..];
        }

        // What was added before an opaque picture over the whole screen can't be seen, and needn't be drawn.
        if (Opaque && texture is not { IsGone: true } && FillsTheScreen(vertices)) batches.Clear();

        // Each quad of four corners is drawn as two triangles, with six indices.
        var indices = Reserve(texture, vertices, vertices.Length / 4 * 6, out var first);
        for (var i = 0; i < indices.Length; i += 6, first += 4)
        {
            indices[i] = indices[i + 3] = (ushort)first;
            indices[i + 1] = (ushort)(first + 1);
            indices[i + 2] = indices[i + 4] = (ushort)(first + 2);
            indices[i + 5] = (ushort)(first + 3);
        }
    }

    public override void Triangles(Texture? texture, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices)
    {
        var reserved = Reserve(texture, vertices, indices.Length, out var first);
        for (var i = 0; i < reserved.Length; i++) reserved[i] = (ushort)(first + indices[i]);
    }

    public override void KeepPicture(Rect screenRect) => Fill(screenRect, Color.White, ShaderKind.CopyWindow);

    public override void CoverWithKept(Rect screenRect, float alpha) =>
        Fill(screenRect, Color.White.WithAlpha(alpha), ShaderKind.DrawCopy);

    public override void PushClip(Rect screenRect)
    {
        outerClips.Push(clipPixels);
        clipPixels = clipPixels.Intersect(InPixels(screenRect));
    }

    public override void PopClip() => clipPixels = outerClips.Pop();

    private void Fill(Rect screenRect, Color color, ShaderKind kind)
    {
        var before = shading;
        shading = new Shading(kind);
        Fill(screenRect, color);
        shading = before;
    }

    private bool FillsTheScreen(ReadOnlySpan<Vertex> vertices)
    {
        if (vertices.Length != 4 || PixelsUnder(vertices).Intersect(clipPixels).Size != screenPixels.Size) return false;

        // The quad must also be an upright rectangle. A tilted quad leaves the corners of the screen free.
        var side = vertices[1].Position - vertices[0].Position;
        var nextSide = vertices[2].Position - vertices[1].Position;
        var isUpright = side.X * side.Y == 0 && nextSide.X * nextSide.Y == 0;
        return isUpright && vertices[3].Position == vertices[0].Position + nextSide;
    }

    private Rect InPixels(Rect rect) => Rect.Between(Vector2.Round(rect.Min * pixelScale), Vector2.Round(rect.Max * pixelScale));

    // Like BatchList.Add, but the span is empty if none of the triangles can be seen.
    private Span<ushort> Reserve(Texture? texture, ReadOnlySpan<Vertex> vertices, int indexCount, out int firstVertex)
    {
        firstVertex = 0;
        if (indexCount == 0 || texture is { IsGone: true }) return [];
        var pixels = PixelsUnder(vertices).Intersect(clipPixels);
        if (pixels is not { Width: > 0, Height: > 0 }) return [];
        if (!batches.HasRoomFor(vertices.Length, indexCount)) batches.FlushTo(rasteriser, pixelScale);

        // Some shaders depend on whether there is a texture, or on which part of the texture the triangles show.
        var fittedShading = shading.FittedTo(texture, vertices);
        var settings = new BatchSettings(texture, Opaque, clipPixels, fittedShading);
        return batches.Add(settings, pixels, vertices, indexCount, out firstVertex);
    }

    private Rect PixelsUnder(ReadOnlySpan<Vertex> vertices)
    {
        var min = vertices[0].Position;
        var max = min;
        foreach (var vertex in vertices)
        {
            min = Vector2.Min(min, vertex.Position);
            max = Vector2.Max(max, vertex.Position);
        }

        return Rect.Between(min * pixelScale, max * pixelScale);
    }
}
