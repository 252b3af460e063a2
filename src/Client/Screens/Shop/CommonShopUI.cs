/*
 * Fills a shelf with the shop rows of the crystal tab at opening, and again from the same dataList
 * after a sale, when the clerk also gives thanks.
 */
namespace Yorunami.Client;

/// <summary>A popup that sells crystals. It opens above the screen on which the player has too few of them.</summary>
public sealed class CommonShopUI : ShopView
{
    [Wired] public Shelf ItemCont = null!;
    [Wired] public Clerk clerk = null!;

    public List<MShop> dataList { get; private set; } = [];

    public override IViewAnimation? PlayMoveInAnimation() => PlayMoveInAnimation(Owner.Add<DialogViewAnimation>());

    public override IViewAnimation? PlayMoveOutAnimation() => PlayMoveOutAnimation(Owner.Add<DialogViewAnimation>());

    protected override void OnOpening()
    {
        InitEventListener();
        InitDataList();
    }

    protected override void OnSold()
    {
        // The rows aren't read again; their cells are just filled anew, without the drop-in of the
        // opening.
        ShowDataList(dropIn: false);
        clerk.Thank();
    }

    private void InitDataList()
    {
        // If there is no list for the tab, the shelf is filled from an empty one.
        dataList = MShopTabManager.GetInstance().GetShopDataListOfTable(CrystalTab) ?? [];
        ShowDataList(dropIn: true);
    }

    private void ShowDataList(bool dropIn) => ItemCont.Fill<ShopItemScript, MShop>(
        PrefabPaths.SHOP_PEDESTAL_PATH, dataList, (cell, row) => cell.setData(row), dropIn)
        .ForEach(cell => cell.Tapped.Add(OnCellTapped));
}
