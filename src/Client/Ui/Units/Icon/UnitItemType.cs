namespace Yorunami.Client;

/// <summary>The places where unit icons are used. They decide how an icon looks and whether it can be touched.</summary>
public enum UnitItemType
{
    UnitTeam,

    /// <summary>An icon in the list of the screen with a unit's details.</summary>
    UnitList,

    Single,

    /// <summary>An icon that can only be held down, which opens the popup with the unit's facts.</summary>
    NoOperation,

    BeforeBattleList,

    /// <summary>An icon in a slot of a team.</summary>
    ClearSelf,

    BeforeBattleTeam,

    /// <summary>An icon that can't be touched at all and shows no level.</summary>
    NoOperationAndNoShow,

    FriendUnit,
    UnitEvolutionList,
    UnitAwakeList,

    /// <summary>An icon in the preview of an awakened unit.</summary>
    UnitAwakeItem,

    UnitComposeList,
    UnitComposeMaterialItem,
    UnitIndexList,
    UnitIndexItem,
}
