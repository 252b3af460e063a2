namespace Yorunami.Server;

internal enum EnergyKind
{
    Stamina,

    /// <summary>Tickets.</summary>
    Arena,

    /// <summary>Penlights.</summary>
    Raid,
}
