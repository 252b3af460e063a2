namespace Yorunami.Client;

/// <summary>The bar at the shop's lower edge, with the discs that are picked for sale.</summary>
public sealed class SaleBar : Component
{
    private const float WidestGap = 6;

    [Wired] public Counter count = null!, limit = null!, SaleTotalPrice = null!;
    [Wired] public RowLayout tray = null!;
    [Wired] public Button saleBtn = null!;

    public void Show(List<MDisc> picked)
    {
        count.Show(picked.Count);
        limit.Show(DiscRules.MostSoldAtOnce);
        SaleTotalPrice.Show(picked.Sum(disc => disc.sellPrice));
        saleBtn.AllowIf(picked.Count > 0, LanguageManager.Get("discPickForSale"));
        while (tray.Owner.Children.Length < picked.Count) tray.Owner.Children[0].Copy(tray.Owner);
        foreach (var (index, record) in tray.Owner.Children.Index())
            record.Get<DiscRecord>()!.Show(picked.ElementAtOrDefault(index));

        // If there is not enough room, the records overlap like a hand of cards.
        var free = tray.Transform.Width - picked.Count * tray.Owner.Children[0].Transform.Width;
        tray.Spacing = Math.Min(free / Math.Max(picked.Count - 1, 1), WidestGap);
    }
}
