namespace Yorunami.Engine;

/// <summary>Triangles with the same settings, which are drawn in one call.</summary>
internal record struct Batch(BatchSettings Settings, int FirstIndex, int IndexCount);
