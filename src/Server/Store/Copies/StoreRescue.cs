namespace Yorunami.Server;

/// <summary>Opens the store. If the store is lost or damaged, the newest undamaged copy replaces it.</summary>
internal static class StoreRescue
{
    // What stands behind the store's path in the names of its three files: the journal, the journal's index, and the store
    // itself. The store is moved last, so that its journal never lies beside another store.
    private static readonly string[] Suffixes = ["-wal", "-shm", ""];

    public static Database Open(string path, ILogger log)
    {
        // Somebody may have put a copy in the store's place. It is known by its mark, which it loses here: from now on it is the
        // store itself.
        Database.DropJournalOfReplacedStore(path);
        var store = OpenOrRescue(path, log);
        store.RemoveCopyMark();
        return store;
    }

    private static Database OpenOrRescue(string path, ILogger log)
    {
        var copies = new StoreCopies(path).FindAll();
        if (Database.OpenIntact(path) is { } store)
        {
            if (store.HasTables || copies is []) return store;

            // The store was lost, and opening it has made an empty one.
            store.Dispose();
            File.Delete(path);
        }

        PutAside(path);
        foreach (var copy in copies)
        {
            using (var source = Database.OpenIntact(copy.Path))
            {
                if (source is not { HasTables: true }) continue;
                source.CopyTo(path);
            }

            log.LogWarning("The store was lost or damaged. It is again as it was at {Time:u}", copy.Taken);
            var rescued = new Database(path);
            Rescues.Note(rescued, copy.Taken);
            return rescued;
        }

        log.LogError("The store is damaged and has no sound copy. A new one is begun; the old one lies beside it");
        return new Database(path);
    }

    private static void PutAside(string path)
    {
        var places = Enumerable.Range(1, int.MaxValue).Select(number => $"{path}.damaged-{number}");
        var place = places.First(free => !File.Exists(free));
        foreach (var suffix in Suffixes.Where(suffix => File.Exists(path + suffix)))
            File.Move(path + suffix, place + suffix, overwrite: true);
    }
}
