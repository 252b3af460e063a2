namespace Yorunami.Client;

/// <summary>Fills lists whose rows all exist at once. Those of <see cref="RowList{TData,TRow}"/> don't.</summary>
public static class RowMaking
{
    private const int RowsAFrame = 10, MostFrames = 5;

    /// <summary>A shown copy of a hidden row, at the end of a list.</summary>
    public static T CopyTo<T>(this T prefab, SceneObject list) where T : Component
    {
        var row = prefab.Owner.Copy(list);
        row.SetActive(true);
        return row.Get<T>()!;
    }

    /// <summary>Makes a row for each entry over a few frames, so that a long list stalls none and is soon complete.</summary>
    public static IEnumerable<Wait> Gradually<T>(IReadOnlyCollection<T> entries, Action<T> makeRow)
    {
        var usual = RowsAFrame * GlobalManager.GetInstance().fps;
        var batch = (int)Math.Ceiling(Math.Max(usual, (float)entries.Count / MostFrames));
        foreach (var (index, entry) in entries.Index())
        {
            makeRow(entry);
            if (index % batch == 0) yield return Wait.NextFrame;
        }
    }
}
