using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>Looks after the quest team: who is on it, and which discs they wear.</summary>
internal sealed class Band(Seat seat)
{
    // Units with so many stars can't be awakened.
    private const int StarsBeyondAwakening = 5;

    private static readonly int Places = Team.PlacesOf(TeamKind.Quest);

    public List<OwnedUnit> Members => [.. seat.Me.DefaultTeam(TeamKind.Quest)?.Members.Select(seat.Me.Unit) ?? []];

    public int Level => (int)Math.Round(Members.Average(member => member.Level));

    public bool HasAStraggler =>
        Members.Max(member => member.Level) - Members.Min(member => member.Level) >= seat.Habits.LagThatAsksForFood;

    private bool AwaitsAnAwakening => seat.Habits.SeesAnAwakeningThrough && Merits.Total(seat.Me, Merit.UnitAwakened) == 0;

    /// <summary>
    /// Puts the best units on the team: those with the most stars, and among equals those with more experience.
    /// </summary>
    public void LineUp()
    {
        var candidates = seat.Me.Units.Where(unit => !seat.FormOf(unit).IsOnlyMaterial)
            .OrderByDescending(unit => (seat.FormOf(unit).Rarity.Stars, unit.Experience)).ToList();
        List<OwnedUnit> chosen = [];
        if (!seat.Habits.FieldsTheBest) chosen = Members;
        else if (AwaitsAnAwakening) chosen.Add(candidates.First(unit => seat.FormOf(unit).Rarity.Stars < StarsBeyondAwakening));

        foreach (var unit in candidates)
        {
            if (chosen.Count < Places && Complements(chosen, unit)) chosen.Add(unit);
        }

        if (!chosen.TrueForAll(Members.Contains)) seat.Do(new Wish.LineUp(candidates.FindAll(chosen.Contains)));
    }

    /// <summary>Fills the members' empty slots with the most expensive discs that fit and that no member wears.</summary>
    public void WearDiscs()
    {
        if (!seat.Habits.WearsDiscs) return;

        foreach (var member in Members)
        {
            for (var slot = 1; slot <= DiscRules.RingSlots; slot++)
            {
                if (DiscFor(member, slot) is { } disc) seat.Do(new Wish.Wear(member.Id, disc.Id, slot));
            }
        }
    }

    /// <summary>Whether two units are forms of the same one.</summary>
    public bool AreKin(OwnedUnit one, OwnedUnit other) => seat.Get<GrowthTables>().AreKin(seat.FormOf(one), seat.FormOf(other));

    public override string ToString() =>
        string.Join(", ", Members.Select(member => $"{member.MasterId} ★{seat.FormOf(member).Rarity.Stars} Lv{member.Level}"));

    // Whether a team may have this unit beside those that are chosen already.
    private bool Complements(List<OwnedUnit> chosen, OwnedUnit unit)
    {
        if (chosen.Exists(member => AreKin(member, unit))) return false;

        var form = seat.FormOf(unit);
        var ofSameElement = chosen.Count(member => seat.Get<GrowthTables>().ShareElement(seat.FormOf(member), form));
        return ofSameElement < seat.Habits.MostOfAnElement;
    }

    private OwnedDisc? DiscFor(OwnedUnit member, int slot)
    {
        var tables = seat.Get<DiscTables>();
        var members = Members;
        var worn = seat.Me.Discs.Where(disc => disc.UnitId == member.Id).ToDictionary(disc => disc.Slot!.Value, OnTheBoard);
        if (worn.ContainsKey(slot)) return null;

        BoardDisc?[] board =
            [.. Enumerable.Range(1, DiscRules.RingSlots).Select(worn.GetValueOrDefault), tables.CentreOf(member)];
        return seat.Me.Discs.Where(disc => !members.Exists(wearer => wearer.Id == disc.UnitId) && Fits(disc))
            .MaxBy(disc => seat.Get<CoreTables>().DiscPrices[disc.MasterId]);

        BoardDisc OnTheBoard(OwnedDisc disc) => tables.Discs[disc.MasterId];

        bool Fits(OwnedDisc disc) => DiscVerdict.Fits ==
            DiscRules.Judge(OnTheBoard(disc), slot, seat.FormOf(member).Rarity.Stars, tables.LinksOf(member), board);
    }
}
