namespace Yorunami.Engine;

/// <summary>Triangles that are drawn in one go.</summary>
internal record struct Batch(BatchSettings Settings, int FirstIndex, int IndexCount);
