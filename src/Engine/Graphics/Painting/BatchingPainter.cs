using System.Runtime.InteropServices;

namespace Yorunami.Engine;

/// <summary>Gathers a frame's triangles in one buffer and starts a new batch only where a setting changes.</summary>
internal sealed class BatchingPainter(IRasteriser rasteriser) : Painter
{
    public const int MostVertices = 1 << 16, MostIndices = MostVertices * 3;

    private readonly Vertex[] vertices = new Vertex[MostVertices];
    private readonly ushort[] indices = new ushort[MostIndices];
    private readonly List<Batch> batches = [];
    private readonly Stack<Rect> outerClips = [];
    private int vertexCount, indexCount;
    private float pixelScale = 1;
    private Shading shading;
    private Rect clip;

    public override float PixelScale => pixelScale;

    public override bool Opaque { get; set; }

    public override Material? Material
    {
        get;
        set => (field, shading) = (value, Shading.Of(value));
    }

    /// <summary>Paints one frame of a screen of the given size.</summary>
    public void Paint(Vector2 screenSize, float scale, Action<Painter> draw)
    {
        if (scale == pixelScale) Glyphs.Trim();
        else Glyphs.Clear();
        (pixelScale, Material, Opaque) = (scale, null, false);
        outerClips.Clear();
        clip = InPixels(Rect.Between(Vector2.Zero, screenSize));
        draw(this);
        Flush();
    }

    public override void Quads(Texture? texture, ReadOnlySpan<Vertex> corners)
    {
        for (; corners.Length > MostVertices; corners = corners[MostVertices..]) Quads(texture, corners[..MostVertices]);
        var room = Reserve(texture, corners, corners.Length / 4 * 6, out var first);
        for (var i = 0; i < room.Length; i += 6, first += 4)
        {
            room[i] = room[i + 3] = (ushort)first;
            room[i + 1] = (ushort)(first + 1);
            room[i + 2] = room[i + 4] = (ushort)(first + 2);
            room[i + 5] = (ushort)(first + 3);
        }
    }

    public override void Triangles(Texture? texture, ReadOnlySpan<Vertex> corners, ReadOnlySpan<ushort> order)
    {
        var room = Reserve(texture, corners, order.Length, out var first);
        for (var i = 0; i < room.Length; i++) room[i] = (ushort)(first + order[i]);
    }

    public override void PushClip(Rect screenRect)
    {
        outerClips.Push(clip);
        clip = clip.Intersect(InPixels(screenRect));
    }

    public override void PopClip() => clip = outerClips.Pop();

    private Rect InPixels(Rect rect) => Rect.Between(Vector2.Round(rect.Min * pixelScale), Vector2.Round(rect.Max * pixelScale));

    /// <summary>Takes the vertices and returns the room for their indices, which is empty when nothing of them can show.</summary>
    private Span<ushort> Reserve(Texture? texture, ReadOnlySpan<Vertex> corners, int count, out int firstVertex)
    {
        if (vertexCount + corners.Length > MostVertices || indexCount + count > MostIndices) Flush();
        firstVertex = vertexCount;
        if (count == 0 || clip.Width <= 0 || clip.Height <= 0 || texture is { IsGone: true }) return [];

        corners.CopyTo(vertices.AsSpan(vertexCount));
        if (!Continues(texture)) batches.Add(new Batch(texture, shading.Over(corners), Opaque, clip, indexCount, 0));
        CollectionsMarshal.AsSpan(batches)[^1].IndexCount += count;
        vertexCount += corners.Length;
        indexCount += count;
        return indices.AsSpan(indexCount - count, count);
    }

    private bool Continues(Texture? texture)
    {
        if (batches.Count == 0) return false;
        ref var last = ref CollectionsMarshal.AsSpan(batches)[^1];
        return ReferenceEquals(last.Texture, texture) && last.Opaque == Opaque && last.Clip == clip && last.Shading == shading;
    }

    private void Flush()
    {
        if (batches.Count > 0)
            rasteriser.Draw(vertices.AsSpan(0, vertexCount), indices.AsSpan(0, indexCount), CollectionsMarshal.AsSpan(batches), pixelScale);
        batches.Clear();
        vertexCount = indexCount = 0;
    }
}
