namespace Yorunami.Client;

/// <summary>What the sale of one disc and that of several have in common: the question before it, and its sound.</summary>
internal static class DiscSale
{
    public static MessageBoxData Question(string key, int price, Action sell)
    {
        var box = Offers.Question(key, sell);
        box.isDanger = true;
        box.changes = [Change.Gaining(Money.Gold, price)];
        return box;
    }

    public static void PlaySound() => UiSound.Play("_10_Trade");
}
