namespace Yorunami.Client;

/// <summary>
/// A sign on the shop's tab for the festival. It says how many festival coins the player has, and until when they can be spent.
/// </summary>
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
        var isEndless = SaleDates.IsEndless(end);
        endless.SetActive(isEndless);
        period.SetActive(!isEndless);

        // MonthWithYearIfNeeded also writes the year, if it isn't this one.
        timerTxt.Value = $"{SaleDates.MonthWithYearIfNeeded(end, "00")}/{end:dd HH:mm}";
    }
}
