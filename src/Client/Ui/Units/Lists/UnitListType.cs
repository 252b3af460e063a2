namespace Yorunami.Client;

public enum UnitListType
{
    Ordinary,

    /// <summary>For the choice of a team. Units that are only material can't be chosen, or aren't listed.</summary>
    UnitTeam,
}
