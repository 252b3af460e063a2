namespace Yorunami.Client;

/// <summary>Something that a message box shows, such as a reward.</summary>
public sealed class ItemInfo
{
    /// <summary>Its id in the table of its type.</summary>
    public int id;

    /// <summary>One of the values in <see cref="MResourceType"/>.</summary>
    public int type;

    public int count;
}
