namespace Yorunami.Pack;

/// <summary>
/// Keeps the results of jobs, by the hash of everything on which they depend. Several checkouts can use the same cache at once,
/// since a file appears there only when it is complete, and never changes. The cache can be deleted whenever nothing packs.
/// </summary>
public sealed class PackCache(string folder)
{
    private static readonly TimeSpan KeptUnused = TimeSpan.FromDays(7), BetweenSweeps = TimeSpan.FromDays(1);
    private static readonly TimeSpan BetweenUseMarks = TimeSpan.FromDays(1);

    public static PackCache OfUser()
    {
        var caches = Environment.GetEnvironmentVariable("XDG_CACHE_HOME");
        if (string.IsNullOrEmpty(caches))
            caches = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".cache");
        return new PackCache(Path.Combine(caches, "yorunami", "pack"));
    }

    /// <summary>The results of a job, or null if the job or one of its results isn't in the cache.</summary>
    internal List<CachedAsset>? Find(string jobHash)
    {
        if (!TryMarkUsed(JobFile(jobHash))) return null;

        var assets = File.ReadLines(JobFile(jobHash)).Select(CachedAsset.FromLine).ToList();
        foreach (var asset in assets)
        {
            if (!TryMarkUsed(BytesFile(asset.Hash))) return null;
        }
        return assets;
    }

    internal List<CachedAsset> Store(string jobHash, IEnumerable<PackedAsset> assets)
    {
        var stored = assets.Select(Store).ToList();
        WholeFile.Write(JobFile(jobHash), draft => File.WriteAllLines(draft, stored.Select(asset => asset.ToLine())));
        return stored;
    }

    internal byte[] Read(CachedAsset asset)
    {
        var file = BytesFile(asset.Hash);
        var bytes = File.ReadAllBytes(file);
        if (Fingerprint.Of(bytes) == asset.Hash) return bytes;

        File.Delete(file);
        throw new DamagedCacheException(file);
    }

    internal void Sweep()
    {
        var lastSweep = new FileInfo(Path.Combine(folder, "swept"));
        if (lastSweep.Exists && AgeOf(lastSweep) < BetweenSweeps) return;

        WholeFile.Write(lastSweep.FullName, draft => File.WriteAllText(draft, ""));
        foreach (var file in new DirectoryInfo(folder).GetFiles("*", SearchOption.AllDirectories))
        {
            // Another checkout may have deleted the file since the list was made. A missing file would seem to be very old.
            if (file.Exists && AgeOf(file) > KeptUnused) file.Delete();
        }
    }

    // Keeps a file from being swept, by giving it a new date. Returns false if there is no such file.
    private static bool TryMarkUsed(string path)
    {
        var file = new FileInfo(path);
        if (file.Exists && AgeOf(file) > BetweenUseMarks) file.LastWriteTimeUtc = DateTime.UtcNow;
        return file.Exists;
    }

    private static TimeSpan AgeOf(FileInfo file) => DateTime.UtcNow - file.LastWriteTimeUtc;

    private CachedAsset Store(PackedAsset asset)
    {
        var hash = Fingerprint.Of(asset.Bytes);
        if (!TryMarkUsed(BytesFile(hash))) WholeFile.Write(BytesFile(hash), draft => File.WriteAllBytes(draft, asset.Bytes));
        return new CachedAsset(asset.Path, asset.Destination ?? "", hash);
    }

    private string JobFile(string hash) => Path.Combine(folder, "jobs", hash);

    private string BytesFile(string hash) => Path.Combine(folder, "bytes", hash[..2], hash);
}
