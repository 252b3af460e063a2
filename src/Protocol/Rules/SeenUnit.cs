namespace Yorunami.Protocol;

/// <summary>
/// A unit as the player saw it when deciding on something that can't be undone. The request carries it, since another window may
/// have changed the unit by then.
/// </summary>
public static class SeenUnit
{
    /// <summary>Of the parameter that joins them by commas.</summary>
    public const string Key = "seenUnits";

    public static string Write(int id, int masterId, int experience) => $"{id}^{masterId}^{experience}";
}
