namespace Yorunami.Client;

/// <summary>
/// One part of a list of players. A row stays in its place, with the same data, as long as its player is listed. The rows of new
/// players come at the end.
/// </summary>
public sealed class FriendRows : Component
{
    /// <summary>The picture that is shown while nobody is listed.</summary>
    public SceneObject? imgEmpty;

    public Text? count;

    public List<FriendAddItemControl> Items { get; } = [];

    /// <summary>Shows how many players are listed.</summary>
    /// <param name="countKey">The key of a text with a place for the number.</param>
    public void ShowCount(string countKey = "friendsPeople")
    {
        imgEmpty?.SetActive(Items.Count == 0);
        count?.Value = Items.Count == 0 ? "" : LanguageManager.Get(countKey, Items.Count);
    }

    /// <summary>Returns the players of a list who have no row yet.</summary>
    public List<FriendInfo> NewAmong(List<FriendInfo> players) =>
        [.. players.ExceptBy(Items.Select(item => item.friendInfo.playerID), player => player.playerID)];

    /// <summary>Returns the rows of players who aren't in a list any more.</summary>
    public List<FriendAddItemControl> GoneFrom(List<FriendInfo> players) =>
        Items.FindAll(item => !players.Exists(player => player.playerID == item.friendInfo.playerID));

    /// <summary>Adds a row for a player. All its buttons are still hidden.</summary>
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
