namespace Yorunami.Client;

/// <summary>How an action, such as a purchase, would change an amount that the player has.</summary>
/// <param name="Full">The amount at which a bar would be full, or null if no bar is shown.</param>
public sealed record Change(Sprite? Icon, string Caption, int Before, int After, int? Full = null)
{
    public static Change Paying(Money money, int price) => Gaining(money, -price);

    /// <summary>The change when something that recovers by itself, such as stamina, is filled up.</summary>
    public static Change Filling(Money money) => Gaining(money, Math.Max((money.Cap ?? 0) - money.Owned, 0));

    public static Change Gaining(Money money, int amount) =>
        new(money.Icon, money.Caption, money.Owned, int.CreateSaturating((long)money.Owned + amount), money.Cap);
}
