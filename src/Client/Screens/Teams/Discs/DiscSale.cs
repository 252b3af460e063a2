namespace Yorunami.Client;

/// <summary>The question and the sound of a sale of discs, whether one is sold or several.</summary>
internal static class DiscSale
{
    public static MessageBoxData Question(string key, int price, Action sell)
    {
        var box = Offers.Question(key, sell);
        box.isDanger = true;
        box.changes = [Change.Gaining(Money.Gold, price)];
        return box;
    }

    public static void Ring() => UiSound.Play("_10_Trade");
}
