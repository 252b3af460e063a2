namespace Yorunami.Client;

/// <summary>The rows of a list that show no entry now. One is made only when none of its kind is left.</summary>
internal sealed class SpareRows<TRow>(SceneObject place) where TRow : Component
{
    private readonly List<ListRow<TRow>> rows = [];

    public IEnumerable<ListRow<TRow>> All => rows;

    public bool HasOf(Func<SceneObject, TRow> maker) => rows.Exists(row => row.Maker == maker);

    public void Put(ListRow<TRow> row) => rows.Add(row);

    /// <summary>A row by that maker, if possible the one that showed this entry before.</summary>
    public ListRow<TRow> Take(Func<SceneObject, TRow> maker, object? key = null)
    {
        var row = rows.Find(row => row.Maker == maker && Equals(row.Key, key)) ?? rows.Find(row => row.Maker == maker);
        if (row is null) return new ListRow<TRow>(maker(place), maker);
        rows.Remove(row);
        return row;
    }

    /// <summary>Who looks for the first row by its name finds one that is shown.</summary>
    public void Rest()
    {
        foreach (var row in rows)
        {
            if (!row.Owner.ActiveSelf) continue;
            row.Owner.SetActive(false);
            row.Owner.BringToFront();
        }
    }

    public void Clear() => rows.Clear();
}
