namespace Yorunami.Client;

/// <summary>What the sale of one disc and of several share.</summary>
internal static class DiscSale
{
    public static MessageBoxData Question(string key, int price, Action sell)
    {
        var box = Offers.Question(key, sell);
        (box.isDanger, box.changes) = (true, [Change.Gaining(Money.Gold, price)]);
        return box;
    }

    public static void Ring() => UiSound.Play("_10_Trade");
}
