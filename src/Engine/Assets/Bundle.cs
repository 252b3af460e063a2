using System.IO.Compression;
using System.IO.Hashing;

namespace Yorunami.Engine;

/// <summary>
/// One file of assets: a zip archive whose entries are named after the asset and its kind, as in "tap.ogg".
/// The letter case of names doesn't matter. An entry "name@2x" takes the place of "name" at a pixel scale of 2.
/// </summary>
public sealed class Bundle : EngineObject
{
    public const string DoubleScaleMark = "@2x";

    private readonly ZipArchive archive;
    private readonly Resources resources;
    private readonly Dictionary<string, ZipArchiveEntry> entries = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<ZipArchiveEntry, WeakReference<Asset>> loaded = [];

    private Bundle(string name, ZipArchive archive, Resources resources)
    {
        Name = name;
        this.archive = archive;
        this.resources = resources;
        foreach (var entry in archive.Entries) entries.TryAdd(entry.FullName, entry);
    }

    /// <summary>Raised when an entry can't be read, or has the wrong checksum.</summary>
    public event Action? Damaged;

    /// <summary>Empty for the built-in resources.</summary>
    public string Name { get; }

    public IEnumerable<string> Entries => archive.Entries.Select(entry => entry.FullName);

    public static int OpenCount => Resources.Current.OpenBundles.Count;

    /// <summary>Opens a bundle file. If the file is missing or unreadable, this logs an error and returns null.</summary>
    public static Bundle? Open(string file, string? name = null)
    {
        FileStream? stream = null;
        try
        {
            // While the file is open, a download may put a newer one in its place.
            stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
            var bundle = new Bundle(name ?? Path.GetFileNameWithoutExtension(file), new ZipArchive(stream), Resources.Current);
            bundle.resources.OpenBundles.Add(bundle);
            return bundle;
        }
        catch (Exception error) when (IsUnreadable(error))
        {
            stream?.Dispose();
            EngineLog.Error($"{file}: the bundle can't be opened: {error.Message}");
            return null;
        }
    }

    /// <summary>The asset of this kind and name, or null. An extension of the name is ignored.</summary>
    public T? Load<T>(string name) where T : Asset, IAssetKind<T>
    {
        if (IsGone) return null;
        if (Find(name, T.Extension) is { } entry) return ReuseOrRead<T>(entry, name);

        // The name is first tried as it is, since it may have a dot that begins no extension.
        return Path.HasExtension(name) ? Load<T>(Path.ChangeExtension(name, null)) : null;
    }

    /// <summary>All readable assets of a kind, in the bundle's order. Each is read only when a loop reaches it.</summary>
    public IEnumerable<T> LoadAll<T>() where T : Asset, IAssetKind<T> => NamesOf<T>().Select(Load<T>).OfType<T>();

    public List<string> NamesOf<T>() where T : Asset, IAssetKind<T>
    {
        if (IsGone) return [];

        var entries = Entries.Where(entry => entry.EndsWith(T.Extension, StringComparison.OrdinalIgnoreCase));
        var names = entries.Select(entry => entry[..^T.Extension.Length]);
        return [.. names.Where(name => !name.EndsWith(DoubleScaleMark, StringComparison.Ordinal))];
    }

    /// <summary>
    /// Closes the bundle's file. If <paramref name="withAssets"/> is true, the assets that were loaded from the file are
    /// released too, and can't be used any more. Otherwise these assets stay usable.
    /// </summary>
    public void Close(bool withAssets)
    {
        if (IsGone) return;
        IsGone = true;
        archive.Dispose();
        resources.OpenBundles.Remove(this);
        if (!withAssets) return;
        foreach (var reference in loaded.Values)
            if (reference.TryGetTarget(out var asset)) asset.Release();
    }

    internal string PathOf(string entryName) => Name == "" ? entryName : $"{Name}/{entryName}";

    private ZipArchiveEntry? Find(string name, string extension)
    {
        var takesDouble = resources.PictureScale > 1;
        if (takesDouble && entries.TryGetValue(name + DoubleScaleMark + extension, out var doubled)) return doubled;
        return entries.GetValueOrDefault(name + extension);
    }

    private T? ReuseOrRead<T>(ZipArchiveEntry entry, string name) where T : Asset, IAssetKind<T>
    {
        // The caller may have written the name in another letter case.
        var ownName = entry.FullName[..name.Length];
        var asset = StillLoaded(entry) is { } known ? known as T : Read<T>(entry, ownName);
        if (asset is not null) resources.RecentlyUsed.Add(asset);
        return asset;
    }

    private Asset? StillLoaded(ZipArchiveEntry entry)
    {
        if (!loaded.TryGetValue(entry, out var reference)) return null;
        return reference.TryGetTarget(out var asset) && IsAlive(asset) ? asset : null;
    }

    private T? Read<T>(ZipArchiveEntry entry, string name) where T : Asset, IAssetKind<T>
    {
        try
        {
            var asset = T.Read(new AssetSource(this, name, BytesOf(entry)));
            asset.Name = name[(name.LastIndexOf('/') + 1)..];
            loaded[entry] = new WeakReference<Asset>(asset);
            return asset;
        }
        catch (Exception error)
        {
            EngineLog.Error($"{PathOf(entry.FullName)}: {error.Message}");
            return null;
        }
    }

    private byte[] BytesOf(ZipArchiveEntry entry)
    {
        try
        {
            using var stream = entry.Open();
            var bytes = new byte[entry.Length];
            stream.ReadExactly(bytes);
            return Crc32.HashToUInt32(bytes) == entry.Crc32 ? bytes : throw new InvalidDataException("the entry is damaged");
        }
        catch (Exception error) when (IsUnreadable(error))
        {
            Damaged?.Invoke();
            throw;
        }
    }

    private static bool IsUnreadable(Exception error) =>
        error is IOException or InvalidDataException or UnauthorizedAccessException;
}
