namespace Yorunami.Engine;

/// <summary>What all triangles of a batch share. The clip is in whole pixels from the picture's lower left.</summary>
internal readonly record struct BatchSettings(Texture? Texture, bool Opaque, Rect Clip, Shading Shading);
