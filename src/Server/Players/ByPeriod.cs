namespace Yorunami.Server;

/// <summary>A state that <see cref="LastsAttribute">lasts</see> a period, by the period's number, in the order of their last use.</summary>
internal sealed class ByPeriod<T> : OrderedDictionary<long, T> where T : class
{
    /// <inheritdoc cref="StoredPeriods"/>
    public T Use(long period, Func<T> begin)
    {
        if (Count > 0 && GetAt(Count - 1) is var latest && latest.Key == period) return latest.Value;
        Remove(period, out var state);
        Add(period, state ??= begin());
        foreach (var past in Keys.SkipLast(1 + StoredPeriods.Kept).Where(each => each < period).ToList()) Remove(past);
        return state;
    }
}
