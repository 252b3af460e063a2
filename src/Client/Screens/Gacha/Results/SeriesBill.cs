namespace Yorunami.Client;

/// <summary>
/// An overview of all units of a multiple draw, which looks like the bill of a concert. The units with most stars stand first and
/// have the largest cards, and these are turned over last.
/// </summary>
public sealed class SeriesBill : Component
{
    private const float SecondsToFirstTurn = 0.15f, SecondsBetweenTurns = 0.06f, HeadlinersExtraSeconds = 0.5f;

    [Wired] public List<BillCard> cards = [];
    [Wired] public Text gachaTxt = null!;
    [Wired] public Counter newTxt = null!;

    public void Show(List<UserUnitData> units, MGacha? gacha)
    {
        var manager = GachaManager.GetInstance();
        gachaTxt.Value = gacha?.name ?? "";
        newTxt.Show(units.Count(manager.IsFirstMeeting));

        var ordered = units.OrderByDescending(unit => (unit.starLevel, manager.IsFirstMeeting(unit))).ToList();
        foreach (var (index, card) in cards.Index())
        {
            card.Owner.SetActive(index < ordered.Count);
            if (index >= ordered.Count) continue;

            var unit = ordered[index];
            var turnedBefore = ordered.Count - 1 - index;
            var secondsToTurn = SecondsToFirstTurn + turnedBefore * SecondsBetweenTurns;
            if (unit.starLevel >= GachaProbabilityPanel.MostStars) secondsToTurn += HeadlinersExtraSeconds;
            card.Show(unit, manager.IsFirstMeeting(unit), secondsToTurn);
        }
    }
}
