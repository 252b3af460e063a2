namespace Yorunami.Client;

/// <summary>On the results screen: the button that draws again for the same currency, and the balance of it.</summary>
public sealed class DrawAgainButtons : Component
{
    [Wired] public PriceTag coinButton = null!, coinButtonMultiple = null!, commonButton100 = null!, memoryButton = null!;
    [Wired] public SceneObject coinNumObj = null!, commonNumObj = null!, ticketNumObj = null!;

    /// <summary>Where the button stands; without one, those beside it take its place.</summary>
    [Wired] public SceneObject offers = null!;

    [Wired] public Image ticketIcon = null!;
    [Wired] public Counter ticketNumTxt = null!;

    /// <param name="currency">One that doesn't exist hides everything.</param>
    public void Show(GachaCurrencyType currency, bool isSeries)
    {
        var (manager, isCrystals) = (GachaManager.GetInstance(), currency == GachaCurrencyType.coin);
        var forPoints = manager.OpenGachas(GachaCurrencyType.gachaPT100).FirstOrDefault();
        var last = manager.lastGachaData is { IsLimited: true } && manager.surCount < 1 ? null : manager.lastGachaData;
        offers.SetActive(false);
        Offer(coinButton, isCrystals && !isSeries ? last : null);
        Offer(coinButtonMultiple, isCrystals && isSeries ? last : null);
        Offer(commonButton100, currency.IsPoints ? forPoints : null);
        Offer(memoryButton, currency.IsTicket ? last : null);

        coinNumObj.SetActive(isCrystals);
        commonNumObj.SetActive(currency.IsPoints);
        ticketNumObj.SetActive(currency.IsTicket);
        memoryButton.icon.Sprite = ticketIcon.Sprite = manager.memoryIcon;
        ticketNumTxt.Show(currency.Held);

        void Offer(PriceTag button, MGacha? gacha)
        {
            button.Owner.SetActive(gacha is not null);
            if (gacha is null) return;
            offers.SetActive(true);
            button.Show(gacha.price, () => currency.Held);
        }
    }
}
