namespace Yorunami.Client;

public enum UnitListType
{
    Ordinary,

    /// <summary>For choosing a team: units that are only material are masked or left out.</summary>
    UnitTeam,
}
