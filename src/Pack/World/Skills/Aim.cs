namespace Yorunami.Pack;

/// <summary>The targets of a skill or of one of its effects.</summary>
/// <param name="Count">The number of targets, or <see cref="Everybody"/>.</param>
/// <param name="OnlyElement">The element that a target must have for the effects to act, or none if any will do.</param>
public sealed record Aim(Side Side, int Count, Element OnlyElement = Element.None)
{
    public const int Everybody = 99;

    public static readonly Aim Self = new(Side.Self, 1);
}
