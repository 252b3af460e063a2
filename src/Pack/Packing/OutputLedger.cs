namespace Yorunami.Pack;

/// <summary>Remembers what each output file was made from, so that only changed files are written and dropped ones go.</summary>
internal sealed class OutputLedger
{
    private readonly string folder, ledgerFile;
    private readonly Dictionary<string, string> before, after = new(StringComparer.OrdinalIgnoreCase);
    private readonly List<string> written = [];
    private readonly DateTime finished;

    public OutputLedger(string folder)
    {
        this.folder = folder;
        ledgerFile = Path.Combine(folder, "ledger.txt");
        finished = File.GetLastWriteTimeUtc(ledgerFile);
        var lines = File.Exists(ledgerFile) ? File.ReadAllLines(ledgerFile) : [];
        before = lines.Select(line => line.Split('\t')).ToDictionary(cells => cells[0], cells => cells[1]);
    }

    public void Keep(string file, string hash, Action<string> writeDraft)
    {
        if (!after.TryAdd(file, hash)) throw new InvalidDataException($"{file} differs from another file by letter case at most");
        var path = Path.Combine(folder, file);
        if (before.GetValueOrDefault(file) == hash && IsUntouched(path)) return;

        // Should this run be cut short, the next one must not trust the old ledger.
        if (File.Exists(ledgerFile)) File.Delete(ledgerFile);
        WholeFile.Write(path, writeDraft);
        written.Add(file);
    }

    /// <summary>Removes the files that were not kept and returns those that were written.</summary>
    public List<string> Finish()
    {
        if (written.Count == 0 && before.Count == after.Count) return written;
        foreach (var path in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
            if (!after.ContainsKey(Path.GetRelativePath(folder, path).Replace('\\', '/'))) File.Delete(path);
        WholeFile.Write(ledgerFile, draft => File.WriteAllLines(draft, after.Select(pair => $"{pair.Key}\t{pair.Value}")));

        // Later than its own folder, which the scripts also ask for what has changed since.
        File.SetLastWriteTimeUtc(ledgerFile, DateTime.UtcNow);
        return written;
    }

    private bool IsUntouched(string path) => File.Exists(path) && File.GetLastWriteTimeUtc(path) <= finished;
}
