namespace Yorunami.Client;

/// <summary>
/// Lists what was in the treasure boxes. The player can sell units and discs here, and sees how much room they have for more.
/// </summary>
public sealed class DropList : Component
{
    [Wired] public SceneObject rewardItemGrid = null!;
    [Wired] public Counter unitRoom = null!, discRoom = null!;
    [Wired] public Template entryTemplate = null!;

    private readonly List<TreasureBoxData> soldBoxes = [];

    /// <summary>The entries that have not been sold.</summary>
    public List<ResultItemRewardScript> resultItemRewardList { get; } = [];

    public Signal<ResultItemRewardScript> Sold { get; } = new();

    public int rewardItemNum => resultItemRewardList.Count;

    public bool HasSold(TreasureBoxData box) => soldBoxes.Contains(box);

    public void setRewordPanelData(List<TreasureBoxData> boxes)
    {
        cleanResultItemRewardList();
        foreach (var box in boxes)
        {
            // ShopType has the same numbers as MResourceType, and also names the currencies.
            switch ((ShopType)box.mResourceTypeId)
            {
                case ShopType.UNIT: createRewardItem().setUnitData(box); break;
                case ShopType.DISC: createRewardItem().setDiscData(box); break;
                case ShopType.ITEM: createRewardItem().setItemData(box); break;

                // Experience and all currencies.
                case >= ShopType.MISSION_EN and <= ShopType.REDWHITE_COIN:
                case ShopType.FREE_COIN or ShopType.DROP_EVENT_COIN:
                    createRewardItem().SetOtherItemData(box);
                    break;
            }
        }
    }

    public void RemoveSold(ResultItemRewardScript entry)
    {
        resultItemRewardList.Remove(entry);
        soldBoxes.Add(entry.Box);
        entry.Leave();
        ShowRoom();
    }

    protected override void OnEnabled() => ShowRoom();

    private static void Show(Counter room, int held, int size, bool isTooMany)
    {
        room.Show(held, size);
        room.Color = isTooMany ? Palette.Alert : Palette.White;
    }

    // A red number means that no other quest can start, by the rules of ValidateManager.CheckRoomForDrops. For discs it is enough
    // that all places are taken, while for units there must be more of them than places.
    private void ShowRoom()
    {
        var store = DataManage.GetInstance();
        var player = DataManage.Player;
        Show(unitRoom, store.unitList.Count, player.unitGridNum, isTooMany: store.unitList.Count > player.unitGridNum);
        Show(discRoom, store.discList.Count, player.discGridNum, isTooMany: player.DiscIsFull);
    }

    private ResultItemRewardScript createRewardItem()
    {
        var entry = entryTemplate.Copy(rewardItemGrid).Get<ResultItemRewardScript>()!;
        entry.Sold.Add(Sold.Invoke);
        resultItemRewardList.Add(entry);
        return entry;
    }

    private void cleanResultItemRewardList()
    {
        resultItemRewardList.ForEach(entry => entry.Owner.Destroy());
        resultItemRewardList.Clear();
    }
}
