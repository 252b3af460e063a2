namespace Yorunami.Client;

public static class RowMaking
{
    /// <summary>Copies a hidden row to the end of a list, and shows the copy.</summary>
    public static T CopyTo<T>(this T prefab, SceneObject list) where T : Component
    {
        var row = prefab.Owner.Copy(list);
        row.SetActive(true);
        return row.Get<T>()!;
    }
}
