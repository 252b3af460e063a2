namespace Yorunami.Pack;

/// <summary>
/// Results of jobs by the hash of all that went into them. Files appear whole or not at all and never change,
/// so several checkouts may pack into one cache at the same time. It can be deleted whenever nothing packs.
/// </summary>
public sealed class PackCache(string folder)
{
    private static readonly TimeSpan KeptUnused = TimeSpan.FromDays(7), BetweenSweeps = TimeSpan.FromDays(1);

    public static PackCache OfUser()
    {
        var caches = Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { Length: > 0 } chosen
            ? chosen
            : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".cache");
        return new PackCache(Path.Combine(caches, "yorunami", "pack"));
    }

    /// <summary>None unless the job and all its results are still there.</summary>
    internal List<CachedAsset>? Find(string jobHash)
    {
        if (!Claim(JobFile(jobHash))) return null;
        var assets = File.ReadLines(JobFile(jobHash)).Select(CachedAsset.FromLine).ToList();
        return assets.TrueForAll(asset => Claim(BytesFile(asset.Hash))) ? assets : null;
    }

    internal List<CachedAsset> Store(string jobHash, IEnumerable<PackedAsset> assets)
    {
        var stored = assets.Select(Store).ToList();
        WholeFile.Write(JobFile(jobHash), draft => File.WriteAllLines(draft, stored.Select(asset => asset.ToLine())));
        return stored;
    }

    /// <exception cref="DamagedCacheException"/>
    internal byte[] Read(CachedAsset asset)
    {
        var file = BytesFile(asset.Hash);
        var bytes = File.ReadAllBytes(file);
        if (Fingerprint.Of(bytes) == asset.Hash) return bytes;
        File.Delete(file);
        throw new DamagedCacheException(file);
    }

    /// <summary>Once a day, deletes what no checkout has used for a week.</summary>
    internal void Sweep()
    {
        var mark = new FileInfo(Path.Combine(folder, "swept"));
        if (mark.Exists && AgeOf(mark) < BetweenSweeps) return;
        WholeFile.Write(mark.FullName, draft => File.WriteAllText(draft, ""));
        foreach (var file in new DirectoryInfo(folder).GetFiles("*", SearchOption.AllDirectories))
            if (file.Exists && AgeOf(file) > KeptUnused) file.Delete();
    }

    /// <summary>Whether the file is there; if so, its date says from now on that it is in use.</summary>
    private static bool Claim(string path)
    {
        var file = new FileInfo(path);
        if (file.Exists && AgeOf(file) > BetweenSweeps) file.LastWriteTimeUtc = DateTime.UtcNow;
        return file.Exists;
    }

    private static TimeSpan AgeOf(FileInfo file) => DateTime.UtcNow - file.LastWriteTimeUtc;

    private CachedAsset Store(PackedAsset asset)
    {
        var hash = Fingerprint.Of(asset.Bytes);
        if (!Claim(BytesFile(hash))) WholeFile.Write(BytesFile(hash), draft => File.WriteAllBytes(draft, asset.Bytes));
        return new CachedAsset(asset.Path, asset.Place ?? "", hash);
    }

    private string JobFile(string hash) => Path.Combine(folder, "jobs", hash);

    private string BytesFile(string hash) => Path.Combine(folder, "bytes", hash[..2], hash);
}
