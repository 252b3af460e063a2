using System.Runtime.InteropServices;

namespace Yorunami.Engine;

/// <summary>
/// Sorts triangles into few batches. Without a display card, a change of texture costs more than a hundred small quads. So new
/// triangles join an earlier batch with the same settings, unless a later batch would then cover them.
/// </summary>
internal sealed class BatchList
{
    public const int MostVertices = 1 << 16, MostIndices = MostVertices * 3;

    private readonly Vertex[] vertices = new Vertex[MostVertices];
    private readonly ushort[] indices = new ushort[MostIndices], sortedIndices = new ushort[MostIndices];
    private readonly List<Batch> batches = [];

    // To which batch the indices belong, in the order in which they were added.
    private readonly List<(int Batch, int IndexCount)> runs = [];

    private int vertexCount, indexCount;

    public CoverMap CoverMap { get; } = new();

    public bool HasRoomFor(int newVertices, int newIndices) =>
        vertexCount + newVertices <= MostVertices && indexCount + newIndices <= MostIndices;

    /// <summary>Adds vertices to a batch. The caller fills the returned span with their indices.</summary>
    /// <param name="pixels">The part of the picture that the triangles cover.</param>
    public Span<ushort> Add(
        BatchSettings settings, Rect pixels, ReadOnlySpan<Vertex> corners, int newIndices, out int firstVertex)
    {
        // The triangles may join the batch that has drawn there last, or a later one.
        var number = CoverMap.LastBatchIn(pixels);
        while (number < batches.Count && batches[number].Settings != settings) number++;
        if (number == batches.Count) batches.Add(new Batch(settings, FirstIndex: 0, IndexCount: 0));
        CollectionsMarshal.AsSpan(batches)[number].IndexCount += newIndices;
        CoverMap.Cover(pixels, number);
        runs.Add((number, newIndices));

        firstVertex = vertexCount;
        corners.CopyTo(vertices.AsSpan(vertexCount));
        vertexCount += corners.Length;
        indexCount += newIndices;
        return indices.AsSpan(indexCount - newIndices, newIndices);
    }

    public void FlushTo(IRasteriser rasteriser, float pixelScale)
    {
        if (batches.Count == 0) return;
        SortIndices();
        rasteriser.Draw(
            vertices.AsSpan(0, vertexCount), sortedIndices.AsSpan(0, indexCount), CollectionsMarshal.AsSpan(batches), pixelScale);
        Clear();
    }

    public void Clear()
    {
        batches.Clear();
        runs.Clear();
        CoverMap.Clear();
        vertexCount = indexCount = 0;
    }

    private void SortIndices()
    {
        var all = CollectionsMarshal.AsSpan(batches);
        var start = 0;
        foreach (ref var batch in all)
        {
            batch.FirstIndex = start;
            start += batch.IndexCount;

            // Counted anew below, as the indices are copied to their batch.
            batch.IndexCount = 0;
        }

        var taken = 0;
        foreach (var (number, count) in runs)
        {
            ref var batch = ref all[number];
            indices.AsSpan(taken, count).CopyTo(sortedIndices.AsSpan(batch.FirstIndex + batch.IndexCount));
            batch.IndexCount += count;
            taken += count;
        }
    }
}
