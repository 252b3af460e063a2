namespace Yorunami.Bench;

/// <summary>The part of a series that one of several processes measures.</summary>
public readonly record struct Share(int Index, int Count)
{
    /// <summary>The part of a list that falls to this process.</summary>
    public IEnumerable<T> Of<T>(List<T> all)
    {
        var start = all.Count * Index / Count;
        var end = all.Count * (Index + 1) / Count;
        return all[start..end];
    }
}
