namespace Yorunami.Client;

internal sealed class ListRow<TRow>(TRow view, Func<SceneObject, TRow> maker) where TRow : Component
{
    public TRow View => view;
    public SceneObject Owner => view.Owner;

    public Func<SceneObject, TRow> Maker => maker;

    /// <summary>The key of the entry that the row shows, or null if it has shown none yet.</summary>
    public object? Key { get; set; }

    /// <summary>The number of the version of the list from which the row was filled.</summary>
    public int Version { get; set; }
}
