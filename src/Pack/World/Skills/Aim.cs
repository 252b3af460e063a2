namespace Yorunami.Pack;

/// <param name="Only">Effects act only on units of this element.</param>
public sealed record Aim(Side Side, int Count, Element Only = Element.None)
{
    public const int Everybody = 99;

    public static readonly Aim Self = new(Side.Self, 1);
}
