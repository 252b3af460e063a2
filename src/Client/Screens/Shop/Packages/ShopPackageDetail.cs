namespace Yorunami.Client;

/// <summary>What a package holds. Its button hands the purchase back to the shop that opened it.</summary>
public sealed class ShopPackageDetail : PopupView
{
    [Wired] public WareCard card = null!;
    [Wired] public SceneObject packageItemGrid = null!, lackMoneyGo = null!, fullMoneyGo = null!;
    [Wired] public Text tipMsg = null!, costValue = null!;
    [Wired] public Image costIcon = null!;

    /// <summary>The shop that opened the view, which asks once more and sells.</summary>
    public Action<MShop> EnterBuyCallBack = null!;

    public MShop shopItem { get; private set; } = null!;
    public bool isMoneyFull { get; private set; } = true;

    public void SetData(MShop row)
    {
        shopItem = row;
        if (Ware.Of(row) is { } ware) LoadData(ware, row.productpackage!);
        UiSound.Dialog();
    }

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
        Listen(EngineEventType.SHOP_PACKAGE_ENTER_BUY_EVENT, OnPackageEnterBuyEvent);
    }

    private void OnPackageEnterBuyEvent() => Close();

    private void LoadData(Ware ware, MProductPackage packageItem)
    {
        card.Show(ware);
        (costValue.Value, costIcon.Sprite, isMoneyFull) = (ware.Price.Text, ware.Price.Money?.Icon, !ware.Price.IsShort);
        costIcon.Owner.SetActive(ware.Price.Money is not null);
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
