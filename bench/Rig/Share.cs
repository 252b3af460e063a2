namespace Yorunami.Bench;

/// <summary>The part of a series that one of several processes measures.</summary>
public readonly record struct Share(int Index, int Count)
{
    public IEnumerable<T> Of<T>(List<T> all) => all[(all.Count * Index / Count)..(all.Count * (Index + 1) / Count)];
}
