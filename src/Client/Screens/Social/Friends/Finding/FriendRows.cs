namespace Yorunami.Client;

/// <summary>
/// One part of a list of players. A row stays in its place, with the same data, as long as its player is listed. The rows of new
/// players come at the end.
/// </summary>
public sealed class FriendRows : Component
{
    public SceneObject? imgEmpty;
    public Text? count;

    public List<FriendAddItemControl> Items { get; } = [];

    public void ShowCount(string countKey = "friendsPeople")
    {
        imgEmpty?.SetActive(Items.Count == 0);
        count?.Value = Items.Count == 0 ? "" : LanguageManager.Get(countKey, Items.Count);
    }

    public List<FriendInfo> PlayersWithoutRow(List<FriendInfo> players) =>
        [.. players.ExceptBy(Items.Select(item => item.friendInfo.playerID), player => player.playerID)];

    public List<FriendAddItemControl> RowsWithoutPlayer(List<FriendInfo> players) =>
        Items.FindAll(item => !players.Exists(player => player.playerID == item.friendInfo.playerID));

    /// <summary>All buttons of the new row are still hidden.</summary>
    public FriendAddItemControl Add(FriendInfo player)
    {
        var item = ResoucesManage.LoadPrefab<FriendAddItemControl>(PrefabPaths.FRIEND_ADD_ITEM_PATH, Owner)!;
        item.setInfo(player);
        Items.Add(item);
        return item;
    }

    public void Remove(FriendAddItemControl item)
    {
        Items.Remove(item);
        item.Owner.DestroyNow();
    }
}
