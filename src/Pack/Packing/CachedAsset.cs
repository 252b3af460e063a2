namespace Yorunami.Pack;

/// <summary>An asset in the cache. Its bytes lie there in a file that is named after their hash.</summary>
internal sealed record CachedAsset(string Path, string Destination, string Hash)
{
    public static CachedAsset FromLine(string line)
    {
        var cells = line.Split('\t');
        return new CachedAsset(cells[0], cells[1], cells[2]);
    }

    public string ToLine() => string.Join('\t', Path, Destination, Hash);
}
