namespace Yorunami.Pack;

/// <summary>A result of a job whose bytes lie in the cache under their hash.</summary>
internal sealed record CachedAsset(string Path, string Place, string Hash);
