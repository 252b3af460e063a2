namespace Yorunami.Client;

/// <summary>The lobby's tiles. They outlast a refresh, so that neither a press nor the scroll position is lost.</summary>
public sealed class PlayerInfoList : Component
{
    [Wired] public SceneObject itemCont = null!;
    public PlayerInfoItemType itemType;

    /// <summary>Tells of a tap on somebody who can be chosen.</summary>
    public Signal<PVPUserData> Tapped { get; } = new();

    public List<PVPUserData>? dataList { get; private set; }
    public List<PlayerInfoItem> itemList { get; } = [];

    /// <summary>No tile is selected afterwards.</summary>
    public void SetPlayerList(List<PVPUserData>? players)
    {
        dataList = players;
        KeepTiles(players?.Count ?? 0);
        foreach (var (tile, player) in itemList.Zip(players ?? []))
        {
            tile.showType = itemType;
            tile.SetData(player);
            tile.SetSel(false);
        }
    }

    public void ClearAll() => KeepTiles(0);

    public bool IsSelected(PVPUserData player) =>
        itemList.Exists(tile => tile.isSel && tile.data?.playerId == player.playerId);

    public void SelItem(PVPUserData player) => itemList.ForEach(tile => tile.SetSelOfUserData(player));

    public void CancelSel(PVPUserData player) => itemList.ForEach(tile => tile.CancelSel(player));

    private void KeepTiles(int count)
    {
        while (itemList.Count < count)
        {
            itemList.Add(ResoucesManage.LoadPrefab<PlayerInfoItem>(PrefabPaths.PVP_PLAYER_INFO_ITEM_PATH, itemCont)!);
            itemList[^1].Tapped.Add(Tapped.Invoke);
        }
        itemList[count..].ForEach(tile => tile.Owner.DestroyNow());
        itemList.RemoveRange(count, itemList.Count - count);
    }
}
