namespace Yorunami.Server;

/// <summary>The sound copies of the store that lie beside it: the newest two, and the last one of each of three days.</summary>
internal sealed class StoreCopies(string storePath)
{
    private const int NewestKept = 2, DaysKept = 3;

    private readonly string folder = Path.Combine(Path.GetDirectoryName(storePath)!, "copies");

    /// <summary>All copies, the newest first.</summary>
    public List<StoreCopy> All
    {
        get
        {
            string[] files = Directory.Exists(folder) ? Directory.GetFiles(folder, "*.db") : [];
            return [.. files.Select(StoreCopy.At).OfType<StoreCopy>().OrderByDescending(copy => copy.Number)];
        }
    }

    /// <summary>
    /// Adds a copy of the store, and deletes those that are no longer needed. It opens the store's file anew, so that a
    /// running server need not wait.
    /// </summary>
    /// <exception cref="IOException">The store is damaged. The earlier copies stay as they are.</exception>
    public void Keep(DateTimeOffset now)
    {
        using var store = new Database(storePath);
        Keep(store, now);
    }

    /// <inheritdoc cref="Keep(DateTimeOffset)"/>
    public void Keep(Database store, DateTimeOffset now)
    {
        var number = All is [var newest, ..] ? newest.Number + 1 : 1;
        Directory.CreateDirectory(folder);

        // Unfinished copies are left by a kill, or by a full disk, which they would keep full.
        foreach (var part in Directory.GetFiles(folder, "*.part*")) File.Delete(part);
        store.CopyTo(new StoreCopy(folder, number, now).Path);

        var all = All;
        var kept = all.Take(NewestKept).Union(all.DistinctBy(copy => copy.Taken.Date).Take(DaysKept)).ToList();
        all.Except(kept).ToList().ForEach(copy => File.Delete(copy.Path));
    }
}
