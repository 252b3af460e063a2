namespace Yorunami.Server;

/// <summary>A state that <see cref="LastsAttribute">lasts</see> a period, by the period's number.</summary>
internal sealed class ByPeriod<T> : SortedDictionary<long, T>
{
    public void Begin(long number, T state)
    {
        this[number] = state;
        while (Keys.Count(each => each < number) > StoredPeriods.Kept) Remove(Keys.First());
    }
}
