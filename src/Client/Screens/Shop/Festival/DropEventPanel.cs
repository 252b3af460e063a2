using System.Globalization;

namespace Yorunami.Client;

/// <summary>The sign of the festival's tab: until when its coins are taken, and how many the player has.</summary>
public sealed class DropEventPanel : Component
{
    [Wired] public Text timerTxt = null!, coinTxt = null!;

    public void Refresh()
    {
        coinTxt.Value = GameUtilTool.NumberThreeSprite(DataManage.GetInstance().dropEventShopCoin);
        ShowTimer(MShopTabManager.GetInstance().GetShopDataListOfTable(ShopPanelScript.FestivalTab)?.FirstOrDefault());
    }

    private void ShowTimer(MShop? data) =>
        timerTxt.Value = (data?.product_effective_end_time ?? default).ToString("MM/dd HH:mm", CultureInfo.InvariantCulture);
}
