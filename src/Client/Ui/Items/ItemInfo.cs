namespace Yorunami.Client;

/// <summary>Goods as a message box shows them: a master id, a resource type and a count.</summary>
public sealed class ItemInfo
{
    public int id, type, count;
}
