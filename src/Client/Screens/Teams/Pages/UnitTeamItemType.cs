namespace Yorunami.Client;

public enum UnitTeamItemType
{
    PVE,

    /// <summary>A PVP team, which has three members instead of four.</summary>
    PVP,

    Arena,
}
