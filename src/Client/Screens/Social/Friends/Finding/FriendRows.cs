namespace Yorunami.Client;

/// <summary>
/// One part of a list of players. A row keeps its place and its record as long as its player is listed; new ones join at the end.
/// </summary>
public sealed class FriendRows : Component
{
    /// <summary>Shown while nobody is listed.</summary>
    public SceneObject? imgEmpty;

    public Text? count;

    /// <summary>The names of the buttons that its rows show.</summary>
    public string buttons = "";

    public List<FriendAddItemControl> Items { get; } = [];

    /// <param name="countKey">A text with a place for their number.</param>
    public void Show(List<FriendInfo> players, string countKey = "friendsPeople")
    {
        imgEmpty?.SetActive(players.Count == 0);
        count?.Value = players.Count == 0 ? "" : LanguageManager.Get(countKey, players.Count);
        AddNewItemsByData(players);
        RemoveRedundantItemsByData(players);
        Items.ForEach(item => item.ShowWhetherToApply());
    }

    private void AddNewItemsByData(List<FriendInfo> players)
    {
        foreach (var player in players.ExceptBy(Items.Select(item => item.friendInfo.playerID), player => player.playerID))
        {
            var item = ResoucesManage.LoadPrefab<FriendAddItemControl>(PrefabPaths.FRIEND_ADD_ITEM_PATH, Owner)!;
            item.setInfo(player);
            foreach (var button in buttons.Split(' ')) item.Owner.Find(button)!.SetActive(true);
            Items.Add(item);
        }
    }

    private void RemoveRedundantItemsByData(List<FriendInfo> players)
    {
        foreach (var item in Items.FindAll(item => !players.Exists(player => player.playerID == item.friendInfo.playerID)))
        {
            Items.Remove(item);
            item.Owner.DestroyNow();
        }
    }
}
