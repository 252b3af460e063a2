namespace Yorunami.Client;

/// <summary>A row of a list, and which entry it shows.</summary>
internal sealed class ListRow<TRow>(TRow view, Func<SceneObject, TRow> maker) where TRow : Component
{
    public TRow View => view;
    public SceneObject Owner => view.Owner;
    public Func<SceneObject, TRow> Maker => maker;
    public object? Key { get; set; }

    /// <summary>Of the list that the row was filled from.</summary>
    public int Edition { get; set; }
}
