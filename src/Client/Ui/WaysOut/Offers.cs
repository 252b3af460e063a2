namespace Yorunami.Client;

/// <summary>
/// Makes the message boxes that offer to sell what the player lacks, such as crystals. While a box is open, the raid or the gacha
/// for which the player needs the crystals can end. <see cref="Purpose"/> looks after that.
/// </summary>
public static class Offers
{
    /// <param name="then">Called when the player closes the notice, by its button or with Esc.</param>
    public static MessageBoxData Notice(string text, Action? then = null) =>
        new() { type = MessageBoxType.SingleButton, msg = text, enterLabel = "OK", enterCallBack = then, cancelCallBack = then };

    public static MessageBoxData Question(string key, Action yes, Action? no = null, string cancelKey = "bushi") => new()
    {
        msg = LanguageManager.Get(key),
        enterLabel = LanguageManager.Get("shi"),
        cancelLabel = LanguageManager.Get(cancelKey),
        enterCallBack = yes,
        cancelCallBack = no,
    };

    /// <summary>A question that names a price in crystals, and shows the player's crystals before and after paying.</summary>
    public static MessageBoxData Priced(string key, int price, Action yes, Action? no = null, string cancelKey = "bushi")
    {
        var box = Question(key, yes, no, cancelKey);
        box.msg = LanguageManager.Get(key, price);
        box.changes = [Change.Paying(Money.Crystals, price)];
        return box.WithIcon("icon_crystal_", $"{DataManage.Player.coin}");
    }

    /// <summary>Adds to a question what the player gets for the price.</summary>
    public static MessageBoxData For(this MessageBoxData box, Change gain)
    {
        box.changes = [gain, .. box.changes];
        return box;
    }

    public static MessageBoxData WithIcon(this MessageBoxData box, string sprite, string text)
    {
        box.style = MessageBoxStyle.Special;
        box.spriteAtlasName = "CommonUI";
        box.spriteName = sprite;
        box.specialStr = text;
        return box;
    }

    public static MessageBoxData AsPurchase(this MessageBoxData box)
    {
        box.type = MessageBoxType.MultiButton;
        return box;
    }

    public static MShopProduct ProductOf(int shopId) =>
        MasterDataManage.Require<MShopProduct>(MasterDataManage.Require<MShop>(shopId).m_shop_product_id);

    public static int PriceOf(int shopId) => ProductOf(shopId).price;

    /// <summary>A question that says how many crystals are missing, and offers to buy some.</summary>
    public static MessageBoxData TooDear(int price, Action toTheShop, Action? no = null)
    {
        var box = Question("shuijinbuzhushifougoumai", toTheShop, no).AsPurchase();
        box.changes = [Change.Paying(Money.Crystals, price)];
        return box;
    }

    public static void Spend(int price, Action pay)
    {
        if (ValidateManager.CoinIsEnough(price)) pay();
        else if (PlayerData.isOpenShop) TooDear(price, OpenCrystalShop).Show();
    }

    public static ShopBuyAPI Buy(int shopId) =>
        SceneConstant.UIContainer.Ask<ShopBuyAPI>(request => request.requestFunction(shopId));

    public static void OpenCrystalShop() => InstantiateController.Open(PrefabPaths.SHOP_COMMON_UI_PATH);
}
