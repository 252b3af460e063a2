namespace Yorunami.Client;

public enum UnitTeamItemType
{
    PVE,

    /// <summary>Three members instead of four.</summary>
    PVP,

    Arena,
}
