namespace Yorunami.Client;

public sealed class ShopManager : AbsSingleBase<ShopManager>
{
    /// <summary>The text that says why the player can't get another unit. It is empty if there is room for one.</summary>
    public string IsBuyUnit() => DataManage.Player.UnitIsFull ? LanguageManager.Get("moliyidashangxianwufajiaoyi") : "";

    public string IsBuyDisc() => DataManage.Player.DiscIsFull ? LanguageManager.Get("zhuanbeiyidashangxianwufajiaoyi") : "";
}
