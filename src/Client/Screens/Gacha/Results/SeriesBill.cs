namespace Yorunami.Client;

/// <summary>All units of a series as tonight's bill: the big names stand first, and are turned last.</summary>
public sealed class SeriesBill : Component
{
    private const float SecondsApart = 0.06f, FirstTurn = 0.15f, HeadlinersWait = 0.5f;

    /// <summary>From the largest to the smallest.</summary>
    [Wired] public List<BillCard> cards = [];

    [Wired] public Text gachaTxt = null!;
    [Wired] public Counter newTxt = null!;

    public void Show(List<UserUnitData> units, MGacha? gacha)
    {
        var manager = GachaManager.GetInstance();
        gachaTxt.Value = gacha?.name ?? "";
        newTxt.Show(units.Count(manager.IsFirstMeeting));

        var billed = units.OrderByDescending(unit => (unit.starLevel, manager.IsFirstMeeting(unit))).ToList();
        foreach (var (index, card) in cards.Index())
        {
            card.Owner.SetActive(index < billed.Count);
            if (index >= billed.Count) continue;
            var wait = billed[index].starLevel >= GachaProbabilityPanel.MostStars ? HeadlinersWait : 0;
            var turn = FirstTurn + (billed.Count - 1 - index) * SecondsApart + wait;
            card.Show(billed[index], manager.IsFirstMeeting(billed[index]), turn);
        }
    }
}
