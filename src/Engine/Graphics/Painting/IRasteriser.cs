namespace Yorunami.Engine;

/// <summary>Turns batches of triangles into pixels.</summary>
internal interface IRasteriser
{
    void Draw(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, ReadOnlySpan<Batch> batches, float pixelScale);
}
