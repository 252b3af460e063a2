namespace Yorunami.Engine;

/// <summary>
/// Decoded samples in the mixer's format, left and right in turn: a whole sound, or the next part of a long one.
/// </summary>
/// <param name="Length">How many samples there are. The array may be longer.</param>
/// <param name="IsLast">Whether the sound ends here. The stretch after the last one is the first one again.</param>
internal readonly record struct Stretch(short[] Samples, int Length, bool IsLast)
{
    /// <summary>The 16-bit value that stands for a sample of 1, the loudest in the mixer.</summary>
    public const float FullScale = 32768;
}
