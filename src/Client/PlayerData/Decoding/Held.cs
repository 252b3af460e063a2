namespace Yorunami.Client;

/// <summary>The client's records that a reply is about to replace.</summary>
public sealed record Held<T>(IEnumerable<T> Records, Func<T, int> IdOf)
{
    /// <summary>
    /// The client's records that are kept because an entry of the reply can't be read. That is the record with the entry's id. If
    /// the id can't be read either, the entry may belong to any record that the reply doesn't name. So all of these are kept.
    /// </summary>
    /// <param name="badId">The id of the entry that can't be read, or null.</param>
    /// <param name="allIds">The ids of all entries in the reply.</param>
    public IEnumerable<T> InPlaceOf(string? badId, IEnumerable<string?> allIds)
    {
        if (int.TryParse(badId, out int id)) return Records.Where(record => IdOf(record) == id).Take(1);

        return Records.ExceptBy(allIds, record => $"{IdOf(record)}");
    }
}
