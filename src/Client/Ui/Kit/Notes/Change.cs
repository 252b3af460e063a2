namespace Yorunami.Client;

/// <summary>What a deed would do to one number.</summary>
/// <param name="Full">If given, a bar shows both amounts as shares of this.</param>
public sealed record Change(Sprite? Icon, string Caption, int Before, int After, int? Full = null)
{
    public static Change Paying(Money money, int price) => Gaining(money, -price);

    public static Change Filling(Money money) => Gaining(money, Math.Max((money.Cap ?? 0) - money.Owned, 0));

    public static Change Gaining(Money money, int amount) =>
        new(money.Icon, money.Caption, money.Owned, int.CreateSaturating((long)money.Owned + amount), money.Cap);
}
