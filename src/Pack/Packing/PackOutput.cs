using System.IO.Compression;
using System.IO.Hashing;
using System.Security.Cryptography;
using System.Text;

namespace Yorunami.Pack;

/// <summary>
/// Writes the packed content to its folder. "builtin" belongs to the client, and "server" holds the files that the server
/// offers for download.
/// </summary>
internal sealed class PackOutput(string folder, PackCache cache, Delivery delivery)
{
    private const string BuiltInFile = "builtin/" + Resources.BuiltInFile;
    private const string Downloads = "server/" + ResourcePaths.ServerFolder;
    private const string ManifestFile = Downloads + "AssetBundle/" + ResourcePaths.Manifest;

    // Always the same date, so that equal contents make equal files.
    private static readonly DateTimeOffset EntryDate = new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero);

    private readonly OutputLedger ledger = new(folder);

    /// <summary>Writes all files that have changed, and returns their names.</summary>
    public List<string> Write(IEnumerable<CachedAsset> assets)
    {
        var rows = new List<string>();
        foreach (var group in assets.OrderBy(asset => asset.Path, StringComparer.Ordinal).GroupBy(DestinationOf))
        {
            if (group.Key == PackedAsset.Served) WriteServed(group);
            else if (group.Key == PackedAsset.BuiltIn) WriteBundle(BuiltInFile, group, asset => asset.Path);
            else rows.Add(WriteDownload(group.Key, group));
        }

        var manifest = string.Join('\n', [ResourcePaths.ManifestHeader, .. rows, ""]);
        ledger.Keep(ManifestFile, Fingerprint.Of([manifest]), draft => File.WriteAllText(draft, manifest));
        return ledger.Finish();
    }

    private string DestinationOf(CachedAsset asset)
    {
        if (asset.Destination != "") return asset.Destination;

        // A picture at double scale belongs into the same bundle as the plain one.
        var name = Path.ChangeExtension(asset.Path, null).Replace(Bundle.DoubleScaleMark, "");
        return delivery.BundleOf(name);
    }

    private void WriteServed(IEnumerable<CachedAsset> assets)
    {
        foreach (var asset in assets)
            ledger.Keep("server/" + asset.Path, asset.Hash, draft => File.WriteAllBytes(draft, cache.Read(asset)));
    }

    // Writes a bundle for download, and returns its row in the manifest.
    private string WriteDownload(string key, IEnumerable<CachedAsset> assets)
    {
        var file = Downloads + ResourcePaths.OnDisk(ResourcePaths.BundleFile(key));

        // The client finds the bundle by the asset's path, and then the asset by its name alone.
        var hash = WriteBundle(file, assets, asset => ResourcePaths.NameOf(asset.Path));

        // The id depends only on the key, so that it stays the same when other bundles are added or removed. Without its last
        // bit, it fits into a positive int.
        var id = Crc32.HashToUInt32(Encoding.UTF8.GetBytes(key)) >> 1;
        var size = new FileInfo(Path.Combine(folder, file)).Length;
        var type = (int)ResourcePaths.TypeOf(key)!;
        var initLoad = Flag(delivery.IsLoadedAtStartUp(key));
        var isTutorial = Flag(delivery.IsNeededByTutorial(key));
        const int isAssetBundle = 1;
        return $"{id},{key},{size},{initLoad},{isAssetBundle},{isTutorial},{type},{hash}";
    }

    // Writes a bundle unless it is up to date, and returns the hash of its content.
    private string WriteBundle(string file, IEnumerable<CachedAsset> assets, Func<CachedAsset, string> nameInBundle)
    {
        var sameNames = assets.GroupBy(nameInBundle, StringComparer.OrdinalIgnoreCase);
        var twice = sameNames.FirstOrDefault(same => same.Count() > 1);
        if (twice is not null) throw new InvalidDataException($"{twice.First().Path} is made twice");

        var contents = string.Join('\n', [file, .. assets.Select(asset => $"{nameInBundle(asset)} {asset.Hash}")]);
        var hash = Convert.ToHexStringLower(SHA1.HashData(Encoding.UTF8.GetBytes(contents)));
        ledger.Keep(file, hash, draft =>
        {
            using var archive = ZipFile.Open(draft, ZipArchiveMode.Create);
            foreach (var asset in assets) AddEntry(archive, nameInBundle(asset), cache.Read(asset));
        });
        return hash;
    }

    private static void AddEntry(ZipArchive archive, string name, byte[] bytes)
    {
        // Without compression, the game loads assets faster. Pictures and sounds are compressed anyway.
        var entry = archive.CreateEntry(name, CompressionLevel.NoCompression);
        entry.LastWriteTime = EntryDate;
        using var stream = entry.Open();
        stream.Write(bytes);
    }

    private static int Flag(bool set) => set ? 1 : 0;
}
