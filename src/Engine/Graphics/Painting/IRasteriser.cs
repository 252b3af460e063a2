/*
 * Draws indexed triangles batch by batch, with positions scaled to pixels.
 */
namespace Yorunami.Engine;

internal interface IRasteriser
{
    void Draw(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, ReadOnlySpan<Batch> batches, float pixelScale);
}
