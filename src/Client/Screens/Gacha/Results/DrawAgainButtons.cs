namespace Yorunami.Client;

/// <summary>
/// The button on the results screen that draws again for the same currency, and how much of this currency the player has.
/// </summary>
public sealed class DrawAgainButtons : Component
{
    [Wired] public PriceTag coinButton = null!, coinButtonMultiple = null!, commonButton100 = null!, memoryButton = null!;
    [Wired] public SceneObject coinNumObj = null!, commonNumObj = null!, ticketNumObj = null!;

    /// <summary>While this is hidden, other buttons move to its place.</summary>
    [Wired] public SceneObject buttonPlace = null!;

    [Wired] public Image ticketIcon = null!;
    [Wired] public Counter ticketNumTxt = null!;

    /// <param name="isSeries">Whether the last draw brought several units at once.</param>
    public void Show(GachaCurrencyType currency, bool isSeries)
    {
        coinNumObj.SetActive(currency == GachaCurrencyType.coin);
        commonNumObj.SetActive(currency.IsPoints);
        ticketNumObj.SetActive(currency.IsTicket);
        var currencyIcon = GachaManager.GetInstance().memoryIcon;
        memoryButton.icon.Sprite = currencyIcon;
        ticketIcon.Sprite = currencyIcon;
        ticketNumTxt.Show(currency.Held);

        buttonPlace.SetActive(false);
        if (GachaToDrawFrom(currency) is not { } gacha) return;

        var shown = ButtonFor(currency, isSeries);
        foreach (var button in (PriceTag[])[coinButton, coinButtonMultiple, commonButton100, memoryButton])
            button.Owner.SetActive(button == shown);
        buttonPlace.SetActive(true);
        shown.Show(gacha.price, () => currency.Held);
    }

    public void Hide()
    {
        buttonPlace.SetActive(false);
        coinNumObj.SetActive(false);
        commonNumObj.SetActive(false);
        ticketNumObj.SetActive(false);
    }

    private static MGacha? GachaToDrawFrom(GachaCurrencyType currency)
    {
        var manager = GachaManager.GetInstance();

        // The game has three prices in points, but only gachas for the lowest.
        if (currency.IsPoints) return manager.OpenGachas(GachaCurrencyType.gachaPT100).FirstOrDefault();

        var last = manager.lastGachaData;
        return manager.IsUsedUp(last) ? null : last;
    }

    private PriceTag ButtonFor(GachaCurrencyType currency, bool isSeries)
    {
        if (currency.IsPoints) return commonButton100;
        if (currency.IsTicket) return memoryButton;
        return isSeries ? coinButtonMultiple : coinButton;
    }
}
