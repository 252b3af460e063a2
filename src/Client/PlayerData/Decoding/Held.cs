namespace Yorunami.Client;

/// <summary>
/// The client's records that a reply is about to replace. If an entry of the reply can't be read, the old record stays.
/// </summary>
/// <param name="IdOf">Returns the id of a record.</param>
public sealed record Held<T>(IEnumerable<T> Records, Func<T, int> IdOf)
{
    /// <summary>The records that stay in the place of an entry that can't be read.</summary>
    /// <param name="badId">The id of that entry, or null if even that can't be read.</param>
    /// <param name="allIds">The ids of all entries in the reply.</param>
    public IEnumerable<T> InPlaceOf(string? badId, IEnumerable<string?> allIds)
    {
        if (int.TryParse(badId, out int id)) return Records.Where(record => IdOf(record) == id).Take(1);

        // Without an id it can be any record that the reply doesn't name. So all of them stay.
        return Records.ExceptBy(allIds, record => $"{IdOf(record)}");
    }
}
