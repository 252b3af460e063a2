namespace Yorunami.Pack;

/// <summary>
/// Thrown when a file in the cache was damaged. The file has been deleted by then, so the next run makes its contents again.
/// </summary>
internal sealed class DamagedCacheException(string file) : Exception($"{file} was damaged");
