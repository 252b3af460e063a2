using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>Evolves, awakens and feeds the band as soon as it can, and knows what it lacks for that.</summary>
internal sealed class Growing(Seat seat, Band band)
{
    private const int PlacesKeptFree = 10;

    private GrowthTables Tables => seat.Get<GrowthTables>();

    private IEnumerable<OwnedUnit> Spare => seat.Me.Units.Where(unit =>
        !seat.Me.IsProtected(unit) && seat.FormOf(unit).Role != UnitRole.AlwaysLocked);

    private IEnumerable<OwnedUnit> Food => Spare.Where(unit => !band.Members.Exists(member => IsKeptFor(member, unit)));

    /// <summary>Whether the members' next forms need more of it than there is.</summary>
    public bool Lacks(Gift gift) => gift.Kind switch
    {
        GiftKind.Item => seat.Owned(gift) < band.Members.SelectMany(member => Tables.ItemsToEvolve(seat.FormOf(member)))
            .Where(item => item.MasterId == gift.MasterId).Sum(item => item.Amount),
        GiftKind.Unit => seat.Get<CoreTables>().Forms[gift.MasterId].Role == UnitRole.Awakening
            && band.Members.Exists(member => IsRipe(member) && AwakenerOf(member) is null),
        GiftKind.Gold => band.Members.Exists(member => (HasItemsToEvolve(member) || IsRipe(member)) && !CanPayNextForm(member)),
        _ => false,
    };

    public void Grow()
    {
        Sell([.. Spare.Where(unit => seat.FormOf(unit).Role == UnitRole.Gold)]);
        while (TryEvolve() || TryAwaken() || TryFeed())
        {
        }

        var tooMany = seat.Me.Units.Count + PlacesKeptFree - seat.Me.UnitBoxSize;
        Sell([.. Food.OrderBy(unit => seat.FormOf(unit).Rarity.FoodExperience).Take(tooMany)]);
    }

    private bool TryEvolve()
    {
        if (band.Members.Find(member => HasItemsToEvolve(member) && CanPayNextForm(member)) is not { } unit) return false;

        seat.Do(new Wish.Evolve(unit.Id), seat.Habits.Show);
        seat.Diary.FirstEvolution ??= seat.Diary.Played;
        if (seat.FormOf(seat.Me.Unit(unit.Id)).Rarity.Stars == 6) seat.Diary.DayOfFirstSixStars ??= seat.Diary.Day;
        return true;
    }

    private bool TryAwaken()
    {
        var unit = band.Members.Find(member => IsRipe(member) && CanPayNextForm(member) && AwakenerOf(member) is not null);
        if (unit is null) return false;

        seat.Do(new Wish.Awaken(unit.Id, AwakenerOf(unit)!.Id), seat.Habits.Show);
        seat.Diary.DayOfFirstAwakening ??= seat.Diary.Day;
        return true;
    }

    // The weakest member eats, of its own element first.
    private bool TryFeed()
    {
        if (band.Members.Where(member => !IsAtItsCap(member)).MinBy(member => member.Level) is not { } pupil) return false;

        var form = seat.FormOf(pupil);
        var affordable = seat.Me.Gold / Growth.TrainingCost(pupil.Level, form.Rarity.TrainingCost, materials: 1);
        var meal = Food.OrderByDescending(unit => Tables.ShareElement(seat.FormOf(unit), form))
            .Take(Math.Min(affordable, Growth.MostMaterials)).ToList();
        if (meal is []) return false;

        seat.Do(new Wish.Feed(pupil.Id, meal), seat.Habits.Show);
        return true;
    }

    private void Sell(List<OwnedUnit> units) => units.ForEach(unit => seat.Do(new Wish.Sell(unit.Id)));

    private bool IsAtItsCap(OwnedUnit unit) => unit.Level >= seat.FormOf(unit).Rarity.LevelCap;

    private bool IsRipe(OwnedUnit unit) => seat.FormOf(unit).AwakenedId != 0 && IsAtItsCap(unit);

    private bool HasItemsToEvolve(OwnedUnit unit) =>
        seat.FormOf(unit) is { EvolvedId: not 0 } form && Tables.ItemsToEvolve(form).TrueForAll(seat.CanPay);

    private bool CanPayNextForm(OwnedUnit unit) => seat.Me.Gold >= Growth.NextFormCost(seat.FormOf(unit).Rarity.Stars);

    private OwnedUnit? AwakenerOf(OwnedUnit member) =>
        Spare.Where(unit => CanAwaken(member, unit)).MinBy(unit => seat.FormOf(unit).Role == UnitRole.Awakening);

    private bool CanAwaken(OwnedUnit member, OwnedUnit material) =>
        (seat.FormOf(material).Role == UnitRole.Awakening || band.AreKin(member, material))
        && seat.FormOf(material).Rarity.Stars >= seat.FormOf(member).Rarity.Stars;

    private bool IsKeptFor(OwnedUnit member, OwnedUnit unit) =>
        seat.FormOf(unit).Role == UnitRole.Awakening || (seat.FormOf(member).Rarity.Stars < 5 && CanAwaken(member, unit));
}
