namespace Yorunami.Server;

/// <summary>Makes a townsperson's document: a player like any other, but without an account code to log in with.</summary>
internal sealed class Newcomers(
    PlayerStore players, CoreTables tables, DiscTables discs, UnitBox box, Energies energies, City city, GameClock clock)
{
    // From here on the arena and the matches are open.
    private const int LeastRank = 6;

    // Above lie the discs of the units' own skills.
    private const int LastLooseDiscId = 99_999;

    private List<int> FirstForms => field ??= [.. tables.Forms.Values
        .Where(form => form.EvolvedId != 0)
        .ExceptBy(tables.Forms.Values.SelectMany(form => new[] { form.EvolvedId, form.AwakenedId }), form => form.Id)
        .Select(form => form.Id)];

    public void MoveIn(Townsperson who)
    {
        var player = players.Add(who.Id, FreeName(who.Name));
        (player.Gender, player.Motto, player.IconUrl) = (who.Gender, who.Motto, who.Head);
        player.Created = player.LastLogin = clock.Now;
        player.Rank = Math.Max(who.Strength, LeastRank);
        player.Experience = tables.PlayerRanks.StartOf(player.Rank);
        player.UnitBoxSize = UnitBox.Largest;
        Array.ForEach(Enum.GetValues<EnergyKind>(), kind => energies.Fill(player, kind));
        FormBand(player, who, city.GeneratorFor($"band {who.Id}"));
    }

    private string FreeName(string name) => Enumerable.Range(2, int.MaxValue - 2)
        .Select(number => name[..Math.Min(name.Length, ProfileLimits.LongestName - $"{number}".Length)] + number)
        .Prepend(name)
        .First(each => players.FindByName(each) is null);

    private void FormBand(Player player, Townsperson who, Random chance)
    {
        var others = FirstForms.Where(id => id != who.Favourite).ToArray();
        chance.Shuffle(others);
        foreach (var firstForm in others.Prepend(who.Favourite).Take(Team.PlacesOf(TeamKind.Quest)))
            GiveDisc(player, AddUnit(player, firstForm, who.Strength), chance);
        var band = player.Units.ConvertAll(unit => unit.Id);
        player.MainUnitId = band[0];
        player.Teams.AddRange(Enum.GetValues<TeamKind>()
            .Select(kind => new Team(players.NewTeamId(), kind, 0, true, band[..Team.PlacesOf(kind)])));
    }

    private OwnedUnit AddUnit(Player player, int firstForm, int level)
    {
        var form = tables.Forms[firstForm];
        while (form.Rarity.LevelCap < level) form = tables.Forms[form.EvolvedId != 0 ? form.EvolvedId : form.AwakenedId];
        var unit = box.AddUnit(player, form.Id);
        (unit.Level, unit.Experience) = (level, tables.UnitLevels.StartOf(level));
        return unit;
    }

    private void GiveDisc(Player player, OwnedUnit unit, Random chance)
    {
        var stars = tables.Forms[unit.MasterId].Rarity.Stars;
        BoardDisc?[] board = [.. new BoardDisc?[DiscRules.RingSlots], discs.CentreOf(unit)];
        List<(int DiscId, int Slot)> fitting =
        [
            .. from disc in discs.Discs
               where disc.Key <= LastLooseDiscId
               from slot in Enumerable.Range(1, DiscRules.RingSlots)
               where DiscRules.Judge(disc.Value, slot, stars, discs.LinksOf(unit), board) == DiscVerdict.Fits
               select (disc.Key, slot),
        ];
        var choice = fitting[chance.Next(fitting.Count)];
        var worn = box.AddDisc(player, choice.DiscId);
        (worn.UnitId, worn.Slot) = (unit.Id, choice.Slot);
    }
}
