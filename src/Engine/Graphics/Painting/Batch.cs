namespace Yorunami.Engine;

/// <summary>A run of triangles that share all their settings. The clip is in whole pixels from the picture's lower left.</summary>
internal record struct Batch(Texture? Texture, Shading Shading, bool Opaque, Rect Clip, int FirstIndex, int IndexCount);
