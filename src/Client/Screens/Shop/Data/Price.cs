namespace Yorunami.Client;

/// <summary>The price of something in a shop.</summary>
/// <param name="Money">The currency, or null for real money.</param>
/// <param name="Sign">The sign that stands before an amount of real money, such as "$".</param>
public readonly record struct Price(int Amount, Money? Money = null, string Sign = "")
{
    public string Text => Sign + GameUtilTool.NumberThreeSprite(Amount);

    /// <summary>Whether the player has too little for this price. With real money this is always false.</summary>
    public bool IsShort => Money is { } money && money.Owned < Amount;

    /// <summary>
    /// The price together with the money that the player has. The shop needs both when it sells a unit: if the player must buy
    /// room for the unit first, it warns them if too little money would be left for the unit.
    /// </summary>
    public Cost Cost =>
        Money is { } money ? new(Amount, money.Owned, IsInCrystals: money == Client.Money.Crystals) : default;

    public static Price Of(int priceType, int amount) => priceType switch
    {
        PriceType.Yen or PriceType.OtherYen => new(amount, Sign: "￥"),
        PriceType.Dollars => new(amount, Sign: "$"),
        PriceType.Crystals => new(amount, Client.Money.Crystals),
        PriceType.Gold => new(amount, Client.Money.Gold),
        PriceType.FestivalCoins => new(amount, Client.Money.FestivalCoins),

        // An unknown currency counts as real money.
        _ => new(amount),
    };

    /// <summary>Adds the name of the currency to a number, as it stands in a sentence.</summary>
    public string Named(string number) => Money switch
    {
        Client.Money.Crystals => LanguageManager.Get("shopPriceCrystals", number),
        Client.Money.Gold => LanguageManager.Get("shopPriceGold", number),

        // An amount of real money already has its sign. No sentence names a price in festival coins.
        _ => number,
    };
}
