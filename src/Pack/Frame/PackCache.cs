namespace Yorunami.Pack;

/// <summary>
/// Results of jobs by the hash of all that went into them. Files appear whole or not at all and never change,
/// so several checkouts may pack into one cache at the same time. It can be deleted whenever nothing packs.
/// </summary>
public sealed class PackCache(string folder)
{
    public static PackCache OfUser()
    {
        var caches = Environment.GetEnvironmentVariable("XDG_CACHE_HOME")
            ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".cache");
        return new PackCache(Path.Combine(caches, "yorunami", "pack"));
    }

    internal List<CachedAsset>? Find(string jobHash) =>
        File.Exists(JobFile(jobHash)) ? [.. File.ReadLines(JobFile(jobHash)).Select(CachedAsset.FromLine)] : null;

    internal List<CachedAsset> Store(string jobHash, IEnumerable<PackedAsset> assets)
    {
        var stored = assets.Select(Store).ToList();
        WholeFile.Write(JobFile(jobHash), draft => File.WriteAllLines(draft, stored.Select(asset => asset.ToLine())));
        return stored;
    }

    internal byte[] Read(CachedAsset asset) => File.ReadAllBytes(BytesFile(asset.Hash));

    private CachedAsset Store(PackedAsset asset)
    {
        var hash = Fingerprint.Of(asset.Bytes);
        if (!File.Exists(BytesFile(hash))) WholeFile.Write(BytesFile(hash), draft => File.WriteAllBytes(draft, asset.Bytes));
        return new CachedAsset(asset.Path, asset.Place ?? "", hash);
    }

    private string JobFile(string hash) => Path.Combine(folder, "jobs", hash);

    private string BytesFile(string hash) => Path.Combine(folder, "bytes", hash[..2], hash);
}
