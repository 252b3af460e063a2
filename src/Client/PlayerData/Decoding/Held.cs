namespace Yorunami.Client;

/// <summary>The records that a list of a reply is about to replace, and how each is known.</summary>
public sealed record Held<T>(IEnumerable<T> Records, Func<T, int> IdOf)
{
    /// <summary>
    /// What stays in place of an entry that can't be read. Without an id it may have been any that the list doesn't name.
    /// </summary>
    public IEnumerable<T> Behind(string? badId, IEnumerable<string?> allIds) => int.TryParse(badId, out int id)
        ? Records.Where(record => IdOf(record) == id).Take(1)
        : Records.ExceptBy(allIds, record => $"{IdOf(record)}");
}
