namespace Yorunami.Pack;

/// <summary>A cached result was no longer what it had been stored as. It is gone now, and its job makes it again.</summary>
internal sealed class DamagedCacheException(string file) : Exception($"{file} was damaged");
