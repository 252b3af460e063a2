namespace Yorunami.Client;

/// <summary>Where a unit's icon stands, which decides how it looks and whether it can be touched.</summary>
public enum UnitItemType
{
    UnitTeam,

    /// <summary>The grid of the detail screen.</summary>
    UnitList,

    Single,

    /// <summary>Only the long press works.</summary>
    NoOperation,

    BeforeBattleList,

    /// <summary>A place in a team.</summary>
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
