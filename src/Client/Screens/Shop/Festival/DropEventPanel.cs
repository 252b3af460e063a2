namespace Yorunami.Client;

/// <summary>The sign of the festival's tab: until when its coins are taken, if ever, and how many the player has.</summary>
public sealed class DropEventPanel : Component
{
    [Wired] public Text timerTxt = null!, coinTxt = null!;
    [Wired] public SceneObject period = null!, endless = null!;

    public void Refresh()
    {
        coinTxt.Value = GameUtilTool.NumberThreeSprite(DataManage.GetInstance().dropEventShopCoin);
        ShowTimer(MShopTabManager.GetInstance().GetShopDataListOfTable(ShopPanelScript.FestivalTab)?.FirstOrDefault());
    }

    private void ShowTimer(MShop? data)
    {
        var end = data?.product_effective_end_time ?? default;
        endless.SetActive(SaleDates.IsEndless(end));
        period.SetActive(!endless.ActiveSelf);
        timerTxt.Value = $"{SaleDates.MonthOf(end, "00")}/{end:dd HH:mm}";
    }
}
