namespace Yorunami.Client;

public enum UnitListType
{
    Ordinary,

    /// <summary>
    /// A list from which the player chooses a team. Units that are only material can't be chosen, or aren't listed.
    /// </summary>
    UnitTeam,
}
