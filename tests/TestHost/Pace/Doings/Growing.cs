using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>Evolves, awakens and trains the band's members as soon as possible, and knows what is missing for that.</summary>
internal sealed class Growing(Seat seat, Band band)
{
    private const int PlacesKeptFree = 10;

    private GrowthTables Tables => seat.Get<GrowthTables>();

    // The units that may be used up or sold.
    private IEnumerable<OwnedUnit> Spare => seat.Me.Units.Where(unit =>
        !seat.Me.IsProtected(unit) && seat.FormOf(unit).Role != UnitRole.AlwaysLocked);

    // The units that may be used up to train a member, because none of them is needed for an awakening.
    private IEnumerable<OwnedUnit> Food => Spare.Where(unit => !band.Members.Exists(member => IsKeptFor(member, unit)));

    /// <summary>Whether the members need more of this gift for their next forms than the player has.</summary>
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

        // Each step may make another one possible.
        bool hasGrown;
        do hasGrown = TryEvolve() || TryAwaken() || TryFeed();
        while (hasGrown);

        var tooMany = seat.Me.Units.Count + PlacesKeptFree - seat.Me.UnitBoxSize;
        Sell([.. Food.OrderBy(unit => seat.FormOf(unit).Rarity.MaterialExpPerLevel).Take(tooMany)]);
    }

    private bool TryEvolve()
    {
        var unit = band.Members.Find(member => HasItemsToEvolve(member) && CanPayNextForm(member));
        if (unit is null) return false;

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

    // Trains the member with the lowest level. Food of the same element comes first.
    private bool TryFeed()
    {
        var pupil = band.Members.Where(member => !IsAtItsCap(member)).MinBy(member => member.Level);
        if (pupil is null) return false;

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

    // A second unit of the same kind comes first. A unit for awakenings only comes after it, because it suits every member.
    private OwnedUnit? AwakenerOf(OwnedUnit member) =>
        Spare.Where(unit => CanAwaken(member, unit)).MinBy(unit => seat.FormOf(unit).Role == UnitRole.Awakening);

    private bool CanAwaken(OwnedUnit member, OwnedUnit material) =>
        (seat.FormOf(material).Role == UnitRole.Awakening || band.AreKin(member, material))
        && seat.FormOf(material).Rarity.Stars >= seat.FormOf(member).Rarity.Stars;

    // Whether the unit isn't to be used as food, because it may awaken the member.
    private bool IsKeptFor(OwnedUnit member, OwnedUnit unit) =>
        seat.FormOf(unit).Role == UnitRole.Awakening || (seat.FormOf(member).Rarity.Stars < 5 && CanAwaken(member, unit));
}
