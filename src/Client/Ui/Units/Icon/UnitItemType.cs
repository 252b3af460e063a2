namespace Yorunami.Client;

/// <summary>Where a unit's icon stands, which decides what a tap on it does.</summary>
public enum UnitItemType
{
    UnitTeam,

    /// <summary>The grid of the detail screen: a tap selects and never deselects.</summary>
    UnitList,

    /// <summary>Reports every tap and never stays selected.</summary>
    Single,

    /// <summary>Only the long press works.</summary>
    NoOperation,

    BeforeBattleList,

    /// <summary>A slot that a tap empties.</summary>
    ClearSelf,

    BeforeBattleTeam,

    /// <summary>Neither tap nor long press, and no level.</summary>
    NoOperationAndNoShow,

    FriendUnit,
    UnitEvolutionList,
    UnitAwakeList,

    /// <summary>The preview of an awakened form.</summary>
    UnitAwakeItem,

    UnitComposeList,
    UnitComposeMaterialItem,
    UnitIndexList,
    UnitIndexItem,
}
