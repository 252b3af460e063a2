/*
 * Makes a visible list row by copying a prefab component's whole object.
 */
namespace Yorunami.Client;

public static class RowMaking
{
    public static T CopyTo<T>(this T prefab, SceneObject list) where T : Component
    {
        var row = prefab.Owner.Copy(list);
        // Shows the row even if the prefab is kept hidden.
        row.SetActive(true);
        return row.Get<T>()!;
    }
}
