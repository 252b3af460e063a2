namespace Yorunami.Engine;

/// <param name="Clip">The part of the picture that may be drawn, in whole pixels from its lower left.</param>
internal readonly record struct BatchSettings(Texture? Texture, bool Opaque, Rect Clip, Shading Shading);
