namespace Yorunami.Client;

/// <summary>
/// One part of a list of players. A row keeps its place and its record as long as its player is listed; new ones join at the end.
/// </summary>
public sealed class FriendRows : Component
{
    /// <summary>Shown while nobody is listed.</summary>
    public SceneObject? imgEmpty;

    public Text? count;

    public List<FriendAddItemControl> Items { get; } = [];

    /// <param name="countKey">A text with a place for their number.</param>
    public void ShowCount(string countKey = "friendsPeople")
    {
        imgEmpty?.SetActive(Items.Count == 0);
        count?.Value = Items.Count == 0 ? "" : LanguageManager.Get(countKey, Items.Count);
    }

    public List<FriendInfo> NewAmong(List<FriendInfo> players) =>
        [.. players.ExceptBy(Items.Select(item => item.friendInfo.playerID), player => player.playerID)];

    public List<FriendAddItemControl> GoneFrom(List<FriendInfo> players) =>
        Items.FindAll(item => !players.Exists(player => player.playerID == item.friendInfo.playerID));

    /// <summary>A row that shows no button yet.</summary>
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
