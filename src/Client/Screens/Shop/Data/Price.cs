namespace Yorunami.Client;

/// <param name="Money">None for real money.</param>
/// <param name="Sign">Stands before an amount of real money.</param>
public readonly record struct Price(int Amount, Money? Money = null, string Sign = "")
{
    public string Text => Sign + GameUtilTool.NumberThreeSprite(Amount);

    /// <summary>The player holds less than this.</summary>
    public bool IsShort => Money is { } money && money.Owned < Amount;

    public Cost Cost => Money is { } money ? new(Amount, money.Owned, money == Client.Money.Crystals) : default;

    public static Price Of(int priceType, int amount) => priceType switch
    {
        PriceType.Yen or PriceType.OtherYen => new(amount, Sign: "￥"),
        PriceType.Dollars => new(amount, Sign: "$"),
        PriceType.Crystals => new(amount, Client.Money.Crystals),
        PriceType.Gold => new(amount, Client.Money.Gold),
        PriceType.FestivalCoins => new(amount, Client.Money.FestivalCoins),
        _ => new(amount),
    };

    /// <summary>Puts the currency's name around the number, for a sentence.</summary>
    public string Named(string number) => Money switch
    {
        Client.Money.Crystals => LanguageManager.Get("shopPriceCrystals", number),
        Client.Money.Gold => LanguageManager.Get("shopPriceGold", number),
        _ => number,
    };
}
