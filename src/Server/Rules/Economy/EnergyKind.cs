namespace Yorunami.Server;

internal enum EnergyKind
{
    Stamina,

    /// <summary>The tickets for arena fights.</summary>
    Arena,

    /// <summary>The penlights for raid fights.</summary>
    Raid,
}
