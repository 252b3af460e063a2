namespace Yorunami.Server;

/// <summary>
/// Makes the documents of townspeople. They are players like any other, but have no account code. A townsperson's level is the
/// level of their units. It is also their rank, unless that would be too low for the arena and live matches.
/// </summary>
internal sealed class Newcomers(
    PlayerStore players, CoreTables tables, DiscTables discs, UnitBox box, Energies energies, City city, GameClock clock)
{
    private static readonly int RankForContests = Math.Max(Unlocks.RankFor(Unlock.Arena), Unlocks.RankFor(Unlock.Pvp));

    // Discs with higher ids are fixed in the centres of boards.
    private const int LastLooseDiscId = 99_999;

    public void MoveIn(Townsperson who)
    {
        var player = players.Add(who.Id, FreeName(who.Name));
        player.Gender = who.Gender;
        player.Motto = who.Motto;
        player.IconUrl = who.Head;
        player.Created = clock.Now;
        player.LastLogin = clock.Now;
        player.Rank = Math.Max(who.Level, RankForContests);
        player.Experience = tables.PlayerRanks.StartOf(player.Rank);
        player.UnitBoxSize = UnitBox.MostUnitPlaces;
        Array.ForEach(Enum.GetValues<EnergyKind>(), kind => energies.Fill(player, kind));

        // The words are the seed for the choice of units and discs. Other words would give the townspeople other ones.
        var random = city.GeneratorFor($"band {who.Id}");
        AddUnitsAndTeams(player, who, random);
    }

    private string FreeName(string name)
    {
        var free = name;
        for (var number = 2; players.FindByName(free) is not null; number++)
        {
            var longestStart = ProfileLimits.LongestName - $"{number}".Length;
            free = name[..Math.Min(name.Length, longestStart)] + number;
        }

        return free;
    }

    private void AddUnitsAndTeams(Player player, Townsperson who, Random random)
    {
        // Units that can't evolve are only material for others, or guests in the first battle.
        var others = tables.FirstForms.Where(form => form.EvolvedId != 0 && form.Id != who.Favourite)
            .Select(form => form.Id).ToArray();
        random.Shuffle(others);
        foreach (var firstForm in others.Prepend(who.Favourite).Take(Team.PlacesOf(TeamKind.Quest)))
        {
            var unit = AddUnit(player, firstForm, who.Level);
            GiveDisc(player, unit, random);
        }

        var unitIds = player.Units.ConvertAll(unit => unit.Id);
        player.MainUnitId = unitIds[0];
        player.Teams.AddRange(Enum.GetValues<TeamKind>()
            .Select(kind => new Team(players.NewTeamId(), kind, Number: 0, IsDefault: true, unitIds[..Team.PlacesOf(kind)])));
    }

    private OwnedUnit AddUnit(Player player, int firstForm, int level)
    {
        var form = tables.Forms[firstForm];
        while (form.Rarity.LevelCap < level)
        {
            var nextForm = form.EvolvedId != 0 ? form.EvolvedId : form.AwakenedId;
            form = tables.Forms[nextForm];
        }

        var unit = box.AddUnit(player, form.Id);
        unit.Level = level;
        unit.Experience = tables.UnitLevels.StartOf(level);
        return unit;
    }

    private void GiveDisc(Player player, OwnedUnit unit, Random random)
    {
        var stars = tables.Forms[unit.MasterId].Rarity.Stars;

        var emptyRing = new BoardDisc?[DiscRules.RingSlots];
        BoardDisc?[] board = [.. emptyRing, discs.CentreOf(unit)];
        List<(int DiscId, int Slot)> fitting =
        [
            .. from disc in discs.Discs
               where disc.Key <= LastLooseDiscId
               from slot in Enumerable.Range(1, DiscRules.RingSlots)
               where DiscRules.Judge(disc.Value, slot, stars, discs.LinksOf(unit), board) == DiscVerdict.Fits
               select (disc.Key, slot),
        ];
        var chosen = fitting[random.Next(fitting.Count)];
        box.AddDisc(player, chosen.DiscId).MoveTo(unit.Id, chosen.Slot);
    }
}
