namespace Yorunami.Engine;

internal sealed class BatchingPainter(IRasteriser rasteriser) : Painter
{
    private const int MostVertices = BatchList.MostVertices;

    private readonly BatchList batches = new();
    private readonly Stack<Rect> outerClips = [];
    private float pixelScale = 1;
    private Shading shading;
    private Rect clip, screen;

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
        clip = screen = InPixels(Rect.Between(Vector2.Zero, screenSize));
        batches.CoverMap.Resize(screenSize, scale);
        draw(this);
        batches.FlushTo(rasteriser, scale);
    }

    public override void Quads(Texture? texture, ReadOnlySpan<Vertex> corners)
    {
        while (corners.Length > MostVertices)
        {
            Quads(texture, corners[..MostVertices]);
            corners = corners[MostVertices..];
        }

        // What was added before an opaque picture over the whole screen can't be seen, and needn't be drawn.
        if (Opaque && texture is not { IsGone: true } && FillsTheScreen(corners)) batches.Clear();

        // Each quad of four corners is drawn as two triangles, with six indices.
        var indices = Reserve(texture, corners, corners.Length / 4 * 6, out var first);
        for (var i = 0; i < indices.Length; i += 6, first += 4)
        {
            indices[i] = indices[i + 3] = (ushort)first;
            indices[i + 1] = (ushort)(first + 1);
            indices[i + 2] = indices[i + 4] = (ushort)(first + 2);
            indices[i + 5] = (ushort)(first + 3);
        }
    }

    public override void Triangles(Texture? texture, ReadOnlySpan<Vertex> corners, ReadOnlySpan<ushort> order)
    {
        var indices = Reserve(texture, corners, order.Length, out var first);
        for (var i = 0; i < indices.Length; i++) indices[i] = (ushort)(first + order[i]);
    }

    public override void Keep(Rect screenRect) => Fill(screenRect, Color.White, ShaderKind.CopyWindow);

    public override void LayBack(Rect screenRect, float alpha) =>
        Fill(screenRect, Color.White.WithAlpha(alpha), ShaderKind.DrawCopy);

    public override void PushClip(Rect screenRect)
    {
        outerClips.Push(clip);
        clip = clip.Intersect(InPixels(screenRect));
    }

    public override void PopClip() => clip = outerClips.Pop();

    private void Fill(Rect screenRect, Color color, ShaderKind kind)
    {
        var before = shading;
        shading = new Shading(kind);
        Fill(screenRect, color);
        shading = before;
    }

    private bool FillsTheScreen(ReadOnlySpan<Vertex> corners)
    {
        if (corners.Length != 4 || PixelsUnder(corners).Intersect(clip).Size != screen.Size) return false;

        // The quad must also be an upright rectangle. A tilted quad leaves the corners of the screen free.
        var side = corners[1].Position - corners[0].Position;
        var nextSide = corners[2].Position - corners[1].Position;
        var isUpright = side.X * side.Y == 0 && nextSide.X * nextSide.Y == 0;
        return isUpright && corners[3].Position == corners[0].Position + nextSide;
    }

    private Rect InPixels(Rect rect) => Rect.Between(Vector2.Round(rect.Min * pixelScale), Vector2.Round(rect.Max * pixelScale));

    // Like BatchList.Add, but the span is empty if none of the triangles can be seen.
    private Span<ushort> Reserve(Texture? texture, ReadOnlySpan<Vertex> corners, int indexCount, out int firstVertex)
    {
        firstVertex = 0;
        if (indexCount == 0 || texture is { IsGone: true }) return [];
        var pixels = PixelsUnder(corners).Intersect(clip);
        if (pixels is not { Width: > 0, Height: > 0 }) return [];
        if (!batches.HasRoomFor(corners.Length, indexCount)) batches.FlushTo(rasteriser, pixelScale);

        // Some shaders depend on whether there is a texture, or on which part of the texture the triangles show.
        var fittedShading = shading.FittedTo(texture, corners);
        var settings = new BatchSettings(texture, Opaque, clip, fittedShading);
        return batches.Add(settings, pixels, corners, indexCount, out firstVertex);
    }

    private Rect PixelsUnder(ReadOnlySpan<Vertex> corners)
    {
        var min = corners[0].Position;
        var max = min;
        foreach (var corner in corners)
        {
            min = Vector2.Min(min, corner.Position);
            max = Vector2.Max(max, corner.Position);
        }

        return Rect.Between(min * pixelScale, max * pixelScale);
    }
}
