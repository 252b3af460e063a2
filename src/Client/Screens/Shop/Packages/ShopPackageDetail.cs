namespace Yorunami.Client;

/// <summary>
/// A popup that shows what a package holds. If the player wants to buy the package, the popup closes, and the shop asks once
/// more.
/// </summary>
public sealed class ShopPackageDetail : PopupView
{
    [Wired] public WareCard card = null!;
    [Wired] public SceneObject packageItemGrid = null!, lackMoneyGo = null!, fullMoneyGo = null!;
    [Wired] public Text tipMsg = null!, costValue = null!;
    [Wired] public Image costIcon = null!;

    public Action<MShop> EnterBuyCallBack = null!;

    public MShop shopItem { get; private set; } = null!;

    /// <summary>Whether the player has enough money for the package.</summary>
    public bool isMoneyFull { get; private set; } = true;

    public void SetData(MShop row)
    {
        shopItem = row;
        if (Ware.Of(row) is { } ware) LoadData(ware, row.productpackage!);
        UiSound.Dialog();
    }

    // This button takes the place of the other two if the player has too little money. So it only closes the popup.
    public void OkBtnClick() => Close();

    public void CancleBtnClick() => Close();

    public void BuyBtnClick()
    {
        EnterBuyCallBack(shopItem);
        cancelSound = false;
        Close();
    }

    protected override void OnOpening()
    {
        cancelSound = true;

        // This is posted when a payment with real money begins.
        Listen(EngineEventType.SHOP_PACKAGE_ENTER_BUY_EVENT, OnPackageEnterBuyEvent);
    }

    private void OnPackageEnterBuyEvent() => Close();

    private void LoadData(Ware ware, MProductPackage packageItem)
    {
        card.Show(ware);
        costValue.Value = ware.Price.Text;
        costIcon.Sprite = ware.Price.Currency?.Icon;
        costIcon.Owner.SetActive(ware.Price.Currency is not null);
        isMoneyFull = !ware.Price.IsShort;

        GameUtilTool.ClearChild(packageItemGrid, isImmediate: true);
        foreach (var product in packageItem.packageProductList.OfType<MShopProduct>())
        {
            ResoucesManage.LoadPrefab<ShopPackageDetailItem>(PrefabPaths.SHOP_PACKAGE_DETAIL_ITEM_PATH, packageItemGrid)
                ?.SetData(product);
        }

        tipMsg.Value = LanguageManager.Get(isMoneyFull ? "buypackagegoumaixianzhi" : "buypackageshuijinshuliangbuzu");
        lackMoneyGo.SetActive(!isMoneyFull);
        fullMoneyGo.SetActive(isMoneyFull);
    }
}
