using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>Spends crystals, points and postcards as they come, each on the cheapest draw that takes them.</summary>
internal sealed class Drawing(Seat seat)
{
    private Dictionary<int, Gacha> Gachas => seat.Get<GachaTables>().Gachas;

    private bool HasRoom => seat.Me.Units.Count < seat.Me.UnitBoxSize;

    public void TakeTheTreat() => seat.Do(new Wish.TakeTheTreat(Gachas.Keys.Min()));

    public void DrawAll()
    {
        foreach (var (gachaId, gacha) in Gachas.Where(each => !each.Value.IsSeries).OrderBy(each => each.Value.Price.Amount))
        {
            while (seat.CanPay(gacha.Price) && GachaRequests.IsOpen(gacha, seat.Me, seat.Now) && HasRoom)
            {
                seat.Do(new Wish.Draw(gachaId), seat.Habits.Show);
                seat.Diary.Draws += gacha.Price.Kind == GiftKind.GachaPoints ? 0 : 1;
            }
        }
    }
}
