namespace Yorunami.Client;

/// <summary>
/// The button on the results screen that draws again for the same currency, and how much of this currency the player has.
/// </summary>
public sealed class DrawAgainButtons : Component
{
    [Wired] public PriceTag coinButton = null!, coinButtonMultiple = null!, commonButton100 = null!, memoryButton = null!;
    [Wired] public SceneObject coinNumObj = null!, commonNumObj = null!, ticketNumObj = null!;

    /// <summary>
    /// The place of the button. It is hidden if there is nothing to draw again, so that other buttons move there.
    /// </summary>
    [Wired] public SceneObject offers = null!;

    [Wired] public Image ticketIcon = null!;
    [Wired] public Counter ticketNumTxt = null!;

    /// <param name="currency">The currency of the last draw, or the default value, which hides everything.</param>
    /// <param name="isSeries">Whether the last draw brought several units at once.</param>
    public void Show(GachaCurrencyType currency, bool isSeries)
    {
        var manager = GachaManager.GetInstance();
        var isCrystals = currency == GachaCurrencyType.coin;

        // The game has three prices in points, but only gachas for the lowest.
        var forPoints = manager.OpenGachas(GachaCurrencyType.gachaPT100).FirstOrDefault();

        // Nothing more can be drawn from the beginners' gacha when its draws are used up.
        var last = manager.lastGachaData;
        var isUsedUp = last is { IsLimited: true } && manager.surCount < 1;
        if (isUsedUp) last = null;

        offers.SetActive(false);
        Offer(coinButton, isCrystals && !isSeries ? last : null);
        Offer(coinButtonMultiple, isCrystals && isSeries ? last : null);
        Offer(commonButton100, currency.IsPoints ? forPoints : null);
        Offer(memoryButton, currency.IsTicket ? last : null);

        coinNumObj.SetActive(isCrystals);
        commonNumObj.SetActive(currency.IsPoints);
        ticketNumObj.SetActive(currency.IsTicket);
        memoryButton.icon.Sprite = manager.memoryIcon;
        ticketIcon.Sprite = manager.memoryIcon;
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
