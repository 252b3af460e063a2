namespace Yorunami.Client;

/// <summary>The rows of a <see cref="RowList{TData, TRow}"/> that show no entry now, and are used again.</summary>
internal sealed class SpareRows<TRow>(SceneObject place) where TRow : Component
{
    private readonly List<ListRow<TRow>> rows = [];

    public IEnumerable<ListRow<TRow>> All => rows;

    public bool HasOf(Func<SceneObject, TRow> maker) => rows.Exists(row => row.Maker == maker);

    public void Put(ListRow<TRow> row) => rows.Add(row);

    public ListRow<TRow> Take(Func<SceneObject, TRow> maker, object? key = null)
    {
        var former = rows.Find(spare => spare.Maker == maker && Equals(spare.Key, key));
        var row = former ?? rows.Find(spare => spare.Maker == maker);
        if (row is null) return new ListRow<TRow>(maker(place), maker);
        rows.Remove(row);
        return row;
    }

    /// <summary>
    /// Hides the spare rows, and makes them the last objects in the list. So a search for a row by its name finds a visible one.
    /// </summary>
    public void Hide()
    {
        foreach (var row in rows)
        {
            if (!row.Owner.ActiveSelf) continue;
            row.Owner.SetActive(false);

            // The last object is the one in front.
            row.Owner.BringToFront();
        }
    }

    /// <summary>The caller has to destroy the rows.</summary>
    public void Clear() => rows.Clear();
}
