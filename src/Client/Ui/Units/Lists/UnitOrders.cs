namespace Yorunami.Client;

/// <summary>
/// The orders of unit lists by sort index: stars, level, element, race, type. The player's main unit always leads. The three
/// sets differ only in how the race runs and in how the last tie of the star order is broken.
/// </summary>
public sealed class UnitOrders
{
    /// <summary>A grid that is built anew.</summary>
    public static readonly UnitOrders OfGrid = new(race: Up, lastOfStars: Up);

    /// <summary>The cells of a grid, when its sort button is pressed.</summary>
    public static readonly UnitOrders OfCells = new(race: Down, lastOfStars: Down);

    public static readonly UnitOrders OfRow = new(race: Up, lastOfStars: Down);

    private const int Up = 1, Down = -1;

    private readonly Comparison<UserUnitData>[] orders;

    private UnitOrders(int race, int lastOfStars)
    {
        Key main = new(unit => unit.IsMainUnit ? 1 : 0, Down), evolved = new(unit => unit.isEvolution ? 1 : 0, Down);
        Key stars = new(unit => unit.starLevel, Down), level = new(unit => unit.lv, Down);
        Key element = new(unit => (int)unit.elementalType, Up), master = new(unit => unit.mUnitId, Down);
        Key[] byStars = [stars, level, element, evolved, master with { Way = lastOfStars }];

        var StarSort = By([main, .. byStars]);
        var LevelSort = By([main, level, stars, element, evolved, master]);
        var elementSort = By([main, element, stars, level, evolved, master]);
        var phyleSort = By([main, new(unit => unit.mUnitData?.mUnitAttributeId ?? 0, race), .. byStars]);
        var typeSort = By([main, new(unit => unit.mUnitData?.mUnitTypeId ?? 0, Up), .. byStars]);
        orders = [StarSort, LevelSort, elementSort, phyleSort, typeSort];
    }

    /// <summary>None for an index that means "leave them as they are".</summary>
    public Comparison<UserUnitData>? this[int sortIndex] => orders.ElementAtOrDefault(sortIndex);

    // Twins go by age, so that they don't change places from one build to the next.
    private static Comparison<UserUnitData> By(Key[] keys) => (a, b) =>
    {
        foreach (var (of, way) in keys)
            if (of(a).CompareTo(of(b)) is var order and not 0) return order * way;
        return a.unitId.CompareTo(b.unitId);
    };

    private sealed record Key(Func<UserUnitData, int> Of, int Way);
}
