namespace Yorunami.Client;

/// <summary>
/// The lobby's list of players. A refresh keeps the tiles, so that neither a press nor the scroll position is lost.
/// </summary>
public sealed class PlayerInfoList : Component
{
    [Wired] public SceneObject itemCont = null!;
    public PlayerInfoItemType itemType;

    public Signal<PVPUserData> Tapped { get; } = new();

    public List<PVPUserData>? dataList { get; private set; }

    /// <summary>The tiles that exist, in the order of the list: those in sight and near it.</summary>
    public List<PlayerInfoItem> itemList => [.. Tiles.Shown];

    private RowList<PVPUserData, PlayerInfoItem> Tiles => field ??= new(
        itemCont, MakeTile, player => player.playerId, (tile, player) => tile.SetData(player))
    {
        Mark = (tile, isChosen) => tile.SetSel(isChosen),
    };

    public void SetPlayerList(List<PVPUserData>? players)
    {
        dataList = players;
        Tiles.Chosen = null;
        Tiles.Show(players ?? []);
    }

    public void ClearAll() => Tiles.Show([]);

    public bool IsSelected(PVPUserData player) => Equals(Tiles.Chosen, player.playerId);

    public void SelItem(PVPUserData player) => Tiles.Chosen = player.playerId;

    public void CancelSel(PVPUserData player)
    {
        if (IsSelected(player)) Tiles.Chosen = null;
    }

    private PlayerInfoItem MakeTile(SceneObject parent)
    {
        var tile = ResoucesManage.LoadPrefab<PlayerInfoItem>(PrefabPaths.PVP_PLAYER_INFO_ITEM_PATH, parent)!;
        tile.showType = itemType;
        tile.Tapped.Add(Tapped.Invoke);
        return tile;
    }
}
