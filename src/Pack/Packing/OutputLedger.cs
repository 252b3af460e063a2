namespace Yorunami.Pack;

/// <summary>
/// Keeps a list of all output files, with the hash of what each was made from. So a run writes only the files that have changed,
/// and deletes those that nothing makes any more.
/// </summary>
internal sealed class OutputLedger
{
    private readonly string folder, ledgerFile;
    private readonly Dictionary<string, string> previousHashes;
    private readonly Dictionary<string, string> currentHashes = new(StringComparer.OrdinalIgnoreCase);
    private readonly List<string> written = [];
    private readonly DateTime previousRunEnd;

    public OutputLedger(string folder)
    {
        this.folder = folder;
        ledgerFile = Path.Combine(folder, "ledger.txt");
        previousRunEnd = File.GetLastWriteTimeUtc(ledgerFile);
        var lines = File.Exists(ledgerFile) ? File.ReadAllLines(ledgerFile) : [];
        previousHashes = lines.Select(line => line.Split('\t')).ToDictionary(cells => cells[0], cells => cells[1]);
    }

    /// <summary>Keeps a file in the output, and writes it if its hash has changed or if somebody has touched it.</summary>
    public void Keep(string file, string hash, Action<string> writeDraft)
    {
        if (!currentHashes.TryAdd(file, hash))
            throw new InvalidDataException($"{file} has the same name as another file, apart from letter case");

        var path = Path.Combine(folder, file);
        if (previousHashes.GetValueOrDefault(file) == hash && IsUntouched(path)) return;

        // If this run is cut short, the next one must not trust the old ledger.
        if (File.Exists(ledgerFile)) File.Delete(ledgerFile);
        WholeFile.Write(path, writeDraft);
        written.Add(file);
    }

    /// <summary>Deletes the files that were not kept, and returns the names of those that were written.</summary>
    public List<string> Finish()
    {
        // If no file was written and none has gone, the folder and the ledger are right already.
        if (written.Count == 0 && previousHashes.Count == currentHashes.Count) return written;

        foreach (var path in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
        {
            var file = Path.GetRelativePath(folder, path).Replace('\\', '/');
            if (!currentHashes.ContainsKey(file)) File.Delete(path);
        }
        var lines = currentHashes.Select(pair => $"{pair.Key}\t{pair.Value}");
        WholeFile.Write(ledgerFile, draft => File.WriteAllLines(draft, lines));

        // "play" and "check" build anew if anything in this folder, or the folder itself, is newer than the ledger. Writing the
        // ledger has just changed the folder's time, so the ledger gets a later one.
        File.SetLastWriteTimeUtc(ledgerFile, DateTime.UtcNow);
        return written;
    }

    private bool IsUntouched(string path) => File.Exists(path) && File.GetLastWriteTimeUtc(path) <= previousRunEnd;
}
