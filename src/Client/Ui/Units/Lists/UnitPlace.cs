namespace Yorunami.Client;

/// <summary>A cell of a unit list: a unit, a free place of the box, or the offer of more of these.</summary>
/// <param name="Number">Counted from the start of the list.</param>
public sealed record UnitPlace(int Number, UserUnitData? Unit = null, bool IsOffer = false)
{
    /// <summary>A unit is the same one wherever it stands. The others are told apart by their numbers.</summary>
    public object Key => Unit?.unitId ?? -1 - Number;
}
