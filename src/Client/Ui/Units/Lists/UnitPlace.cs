namespace Yorunami.Client;

/// <summary>What a cell of a unit list shows: a unit, a free place, or the offer to buy more places.</summary>
/// <param name="Number">The cell's index in the list.</param>
public sealed record UnitPlace(int Number, UserUnitData? Unit = null, bool IsOffer = false)
{
    /// <summary>The id of the unit. Cells without a unit have a negative number, so that each has another key.</summary>
    public object Key => Unit?.unitId ?? -1 - Number;
}
