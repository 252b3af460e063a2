namespace Yorunami.Client;

/// <summary>Something that a message box shows, such as a reward.</summary>
public sealed class ItemInfo
{
    /// <summary>The thing's id in the table of its kind.</summary>
    public int id;

    /// <summary>The kind of thing: the id of an <see cref="MResourceType"/>.</summary>
    public int type;

    public int count;
}
