namespace Yorunami.Client;

/// <summary>
/// The ways to sort a list of units: by stars, level, element, race or type. The player's main unit always comes first.
/// <para>
/// There are three sets of these orders: one for a grid that is filled anew, one for a grid that the player sorts, and one for a
/// row. They differ only in the direction in which they sort races and, except in the orders by level and by element, forms. For
/// example, a grid that is filled in the order of races begins with the first race. When the player then sorts this grid by race,
/// it begins with the last race. This is as old as the game.
/// </para>
/// </summary>
public sealed class UnitOrders
{
    public static readonly UnitOrders OfGrid = new(raceDirection: Ascending, formDirection: Ascending);
    public static readonly UnitOrders OfResortedGrid = new(raceDirection: Descending, formDirection: Descending);
    public static readonly UnitOrders OfRow = new(raceDirection: Ascending, formDirection: Descending);

    private const int Ascending = 1, Descending = -1;

    private readonly Comparison<UserUnitData>[] orders;

    private UnitOrders(int raceDirection, int formDirection)
    {
        var main = new Key(unit => unit.IsMainUnit ? 1 : 0, Descending);
        var stars = new Key(unit => unit.starLevel, Descending);
        var level = new Key(unit => unit.lv, Descending);
        var element = new Key(unit => (int)unit.elementalType, Ascending);
        var evolved = new Key(unit => unit.isEvolution ? 1 : 0, Descending);
        var form = new Key(unit => unit.mUnitId, Descending);
        var race = new Key(unit => unit.mUnitData?.mUnitAttributeId ?? 0, raceDirection);
        var type = new Key(unit => unit.mUnitData?.mUnitTypeId ?? 0, Ascending);
        Key[] byStars = [stars, level, element, evolved, form with { Direction = formDirection }];

        orders =
        [
            By([main, .. byStars]),
            By([main, level, stars, element, evolved, form]),
            By([main, element, stars, level, evolved, form]),
            By([main, race, .. byStars]),
            By([main, type, .. byStars]),
        ];
    }

    /// <summary>The order with this index. If there is none, this is null, and the list isn't sorted.</summary>
    public Comparison<UserUnitData>? this[int sortIndex] => orders.ElementAtOrDefault(sortIndex);

    private static Comparison<UserUnitData> By(Key[] keys) => (a, b) =>
    {
        foreach (var (valueOf, direction) in keys)
        {
            var order = valueOf(a).CompareTo(valueOf(b));
            if (order != 0) return order * direction;
        }

        // Equal units are sorted by their ids. Otherwise they could change places whenever the list is built.
        return a.unitId.CompareTo(b.unitId);
    };

    private sealed record Key(Func<UserUnitData, int> ValueOf, int Direction);
}
