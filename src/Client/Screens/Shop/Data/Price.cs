namespace Yorunami.Client;

/// <param name="Currency">The currency, or null for real money.</param>
public readonly record struct Price(int Amount, Money? Currency = null, string Sign = "")
{
    public string Text => Sign + GameUtilTool.NumberThreeSprite(Amount);

    public bool IsShort => Currency is { } money && money.Owned < Amount;

    /// <summary>The price together with the money that the player has.</summary>
    public Cost Cost =>
        Currency is { } money ? new(Amount, money.Owned, IsInCrystals: money == Money.Crystals) : default;

    public static Price Of(int priceType, int amount) => priceType switch
    {
        PriceType.Yen or PriceType.OtherYen => new(amount, Sign: "￥"),
        PriceType.Dollars => new(amount, Sign: "$"),
        PriceType.Crystals => new(amount, Money.Crystals),
        PriceType.Gold => new(amount, Money.Gold),
        PriceType.FestivalCoins => new(amount, Money.FestivalCoins),

        // An unknown currency counts as real money.
        _ => new(amount),
    };

    /// <summary>Adds the name of the currency to a number, as it stands in a sentence.</summary>
    public string Named(string number) => Currency switch
    {
        Money.Crystals => LanguageManager.Get("shopPriceCrystals", number),
        Money.Gold => LanguageManager.Get("shopPriceGold", number),

        // An amount of real money already has its sign. No sentence names a price in any other currency.
        _ => number,
    };
}
