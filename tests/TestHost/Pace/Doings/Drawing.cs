using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>Draws units as soon as there is enough to pay for it, beginning with the cheapest draw.</summary>
internal sealed class Drawing(Seat seat)
{
    private Dictionary<int, Gacha> Gachas => seat.Get<GachaTables>().Gachas;

    private bool HasRoom => seat.Me.Units.Count < seat.Me.UnitBoxSize;

    /// <summary>Makes the tutorial's free draw.</summary>
    public void TakeTheTreat() => seat.Do(new Wish.TakeTheTreat(Gachas.Keys.Min()));

    public void DrawAll()
    {
        foreach (var (gachaId, gacha) in Gachas.Where(each => !each.Value.IsSeries).OrderBy(each => each.Value.Price.Amount))
        {
            while (seat.CanPay(gacha.Price) && GachaRequests.IsOpen(gacha, seat.Me, seat.Now) && HasRoom)
            {
                seat.Do(new Wish.Draw(gachaId), seat.Habits.Show);
                if (gacha.Price.Kind != GiftKind.GachaPoints) seat.Diary.Draws++;
            }
        }
    }
}
