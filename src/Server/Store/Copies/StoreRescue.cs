namespace Yorunami.Server;

/// <summary>Opens the store. If it is lost or damaged, its newest sound copy takes its place.</summary>
internal static class StoreRescue
{
    // The endings of the store's files: the journal, the journal's index, and the store itself. The store is moved last, so that
    // its journal never lies beside another store.
    private static readonly string[] Parts = ["-wal", "-shm", ""];

    public static Database Open(string path, ILogger log)
    {
        // Somebody may have put a copy in the store's place by hand. The old store's journal would damage it.
        Database.DropJournalOfAnother(path);
        var store = OpenOrRescue(path, log);

        // If the file was a copy, it still has the mark of one. This removes the mark.
        store.BecomeStore();
        return store;
    }

    private static Database OpenOrRescue(string path, ILogger log)
    {
        var copies = new StoreCopies(path).All;
        if (Database.OpenSound(path) is { } store)
        {
            if (store.HasTables || copies is []) return store;

            // The store was lost, and opening it has made an empty one.
            store.Dispose();
            File.Delete(path);
        }

        PutAside(path);
        foreach (var copy in copies)
        {
            using (var sound = Database.OpenSound(copy.Path))
            {
                if (sound is not { HasTables: true }) continue;
                sound.CopyTo(path);
            }

            log.LogWarning("The store was lost or damaged. It is again as it was at {Time:u}", copy.Taken);
            var rescued = new Database(path);
            Rescues.Note(rescued, copy.Taken);
            return rescued;
        }

        log.LogError("The store is damaged and has no sound copy. A new one is begun; the old one lies beside it");
        return new Database(path);
    }

    // Renames a damaged store. Its journal goes along, because it would damage the store that takes the place.
    private static void PutAside(string path)
    {
        var places = Enumerable.Range(1, int.MaxValue).Select(number => $"{path}.damaged-{number}");
        var place = places.First(free => !File.Exists(free));
        foreach (var part in Parts.Where(part => File.Exists(path + part))) File.Move(path + part, place + part, overwrite: true);
    }
}
