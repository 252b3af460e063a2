namespace Yorunami.Client;

/// <summary>Fills lists whose rows all exist at once.</summary>
public static class RowMaking
{
    /// <summary>A shown copy of a hidden row, at the end of a list.</summary>
    public static T CopyTo<T>(this T prefab, SceneObject list) where T : Component
    {
        var row = prefab.Owner.Copy(list);
        row.SetActive(true);
        return row.Get<T>()!;
    }

    /// <summary>Makes a row for each entry, and lets a frame pass after every few so that a long list stalls none.</summary>
    public static IEnumerable<Wait> Gradually<T>(IEnumerable<T> entries, int perFrame, Action<T> makeRow)
    {
        foreach (var (index, entry) in entries.ToList().Index())
        {
            makeRow(entry);
            if (index % perFrame == 0) yield return Wait.NextFrame;
        }
    }
}
