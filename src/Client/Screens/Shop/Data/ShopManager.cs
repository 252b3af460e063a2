namespace Yorunami.Client;

/// <summary>Says why a box has no room for what the exchange sells; an empty text means that it has.</summary>
public sealed class ShopManager : AbsSingleBase<ShopManager>
{
    public string IsBuyUnit() => DataManage.Player.UnitIsFull ? LanguageManager.Get("moliyidashangxianwufajiaoyi") : "";

    public string IsBuyDisc() => DataManage.Player.DiscIsFull ? LanguageManager.Get("zhuanbeiyidashangxianwufajiaoyi") : "";
}
