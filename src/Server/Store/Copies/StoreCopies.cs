namespace Yorunami.Server;

/// <summary>
/// Keeps undamaged copies of the store in a folder beside it: the newest two, and the last copy of each of the latest three days.
/// </summary>
internal sealed class StoreCopies(string storePath)
{
    private const int NewestKept = 2, DaysKept = 3;

    private readonly string folder = Path.Combine(Path.GetDirectoryName(storePath)!, "copies");

    /// <summary>All copies, the newest first.</summary>
    public List<StoreCopy> FindAll()
    {
        string[] files = Directory.Exists(folder) ? Directory.GetFiles(folder, "*.db") : [];
        return [.. files.Select(StoreCopy.At).OfType<StoreCopy>().OrderByDescending(copy => copy.Number)];
    }

    /// <summary>
    /// Adds a copy of the store, and deletes the copies that are no longer needed. This opens the store's file once more, so that
    /// a running server can go on using its own connection.
    /// </summary>
    /// <exception cref="IOException">The store is damaged. The earlier copies stay as they are.</exception>
    public void Keep(DateTimeOffset now)
    {
        using var store = new Database(storePath);
        Keep(store, now);
    }

    public void Keep(Database store, DateTimeOffset now)
    {
        var number = FindAll() is [var latest, ..] ? latest.Number + 1 : 1;
        Directory.CreateDirectory(folder);

        // If the server was killed during a copy, or the disk was full, there are unfinished copies. They only take up room.
        foreach (var part in Directory.GetFiles(folder, "*.part*")) File.Delete(part);
        store.CopyTo(new StoreCopy(folder, number, now).Path);

        var copies = FindAll();
        var newest = copies.Take(NewestKept);
        var lastOfEachDay = copies.DistinctBy(copy => copy.Taken.Date).Take(DaysKept);
        foreach (var copy in copies.Except(newest).Except(lastOfEachDay)) File.Delete(copy.Path);
    }
}
