namespace Yorunami.Client;

/// <summary>Shows an item that a dungeon's treasure boxes may hold, with its name.</summary>
public sealed class DungeonFind : Component
{
    [Wired] public NormalItemControl item = null!;
    [Wired] public Text nameTxt = null!;

    public void Show(ItemInfo find)
    {
        item.OpenItemLabel();
        item.SetItem(find.id, find.type, find.count);
        nameTxt.Value = RewardFacts.Of(find.type, find.id)?.Name ?? "";
    }
}
