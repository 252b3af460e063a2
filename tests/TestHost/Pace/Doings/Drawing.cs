using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>Spends crystals, points and postcards as they come, each on the cheapest draw that takes them.</summary>
internal sealed class Drawing(Seat seat)
{
    private Dictionary<int, Gacha> Gachas => seat.Get<GachaTables>().Gachas;

    public void TakeTheTreat() => seat.Do(ApiPaths.GACHA_REQUEST_FOR_TUTORIAL, new { gachaId = Gachas.Keys.Min() });

    public void DrawAll()
    {
        foreach (var (gachaId, gacha) in Gachas.Where(each => !each.Value.IsSeries).OrderBy(each => each.Value.Price.Amount))
        {
            // The start gacha refuses once its draws or its hours are over, and all do when the box is full.
            while (seat.CanPay(gacha.Price) && seat.Try(ApiPaths.GACHA_REQUEST, new { gachaId }))
            {
                seat.Spend(seat.Habits.Show - seat.Habits.Errand);
                seat.Diary.Draws += gacha.Price.Kind == GiftKind.GachaPoints ? 0 : 1;
            }
        }
    }
}
