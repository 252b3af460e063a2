namespace Yorunami.Server;

/// <summary>
/// A feature's state that begins anew with each day, week or month, as a player's document keeps it: one object for each of these
/// periods, by the period's number, in the order of their last use. See <see cref="LastsAttribute"/>.
/// </summary>
internal sealed class ByPeriod<T> : OrderedDictionary<long, T> where T : class
{
    /// <summary>
    /// The state of a period, which is made when it is first asked for. This also removes the states of long past periods, as
    /// <see cref="StoredPeriods"/> explains.
    /// </summary>
    public T Use(long period, Func<T> begin)
    {
        if (Count > 0)
        {
            var latest = GetAt(Count - 1);
            if (latest.Key == period) return latest.Value;
        }

        // Removed and added again, the state comes last in the order of use.
        Remove(period, out var state);
        state ??= begin();
        Add(period, state);

        const int KeptWithThisOne = 1 + StoredPeriods.Kept;
        var longPast = Keys.SkipLast(KeptWithThisOne).Where(each => each < period).ToList();
        foreach (var number in longPast) Remove(number);
        return state;
    }
}
