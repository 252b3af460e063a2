namespace Yorunami.Engine;

/// <summary>Decoded samples in the mixer's format, left and right in turn: a whole sound or the next part of one.</summary>
/// <param name="IsLast">The sound ends here. Whoever reads on gets its beginning.</param>
internal readonly record struct Stretch(short[] Samples, int Length, bool IsLast);
