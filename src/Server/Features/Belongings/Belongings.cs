/*
 * Tells clients what a player owns: units, discs, items, teams, held forms and currencies.
 * AddSections pairs each list's writer with the Player properties whose change concerns it,
 * Describe fills in the player's single figures, and AddParameters gives values that are the same
 * for all players. UnitText, DiscText and TeamRecord write single things in the client's form.
 * When a person or a townsperson logs in, their units all pass through UnitBox.NoteForm.
 */
using static Yorunami.Server.WireForms;

namespace Yorunami.Server;

internal sealed class Belongings(Boosts boosts, UnitBox box, PlayerStore players, CoreTables tables) : Feature, ITownLife
{
    private const int ShownStars = 5;

    // The ids of the units that some of the client's screens show as decoration: all that have five stars in their first form.
    private string ShownUnitIds =>
        field ??= string.Join(',', tables.FirstForms.Where(form => form.Rarity.Stars == ShownStars).Select(form => form.Id));

    public override void AddSections(Sections sections)
    {
        sections.Add("playerUnits", player => player.Units.ToJsonArray(unit => UnitText(player, unit)))
            .WhenChanged(nameof(Player.Units));
        sections.AddList("playerDiscs", player => player.Discs, disc => DiscText(disc)).WhenChanged(nameof(Player.Discs));

        // The client reads an id of the owned item and one of its kind. Items are counted by kind, so both are the same.
        sections.AddList("playerItems", player => player.Items, item => Fields(item.Key, item.Key, item.Value))
            .WhenChanged(nameof(Player.Items));
        // A team's record repeats the form and level of its members, so it goes out of date when a
        // unit changes, even if the team itself stays the same.
        sections.Add("unitTeams", TeamRecords)
            .WhenChanged(nameof(Player.Teams)).WhenChanged(nameof(Player.Units));
        sections.AddList("heldUnits", player => player.HeldForms, id => id).WhenChanged(nameof(Player.HeldForms));
        sections.Add("dropEventShopCoin", player => player.FestivalCoins).WhenChanged(nameof(Player.FestivalCoins));
    }

    public override void Describe(Player player, JsonObject playerMsg)
    {
        playerMsg["gold"] = player.Gold;
        playerMsg["totalCoin"] = player.Crystals;
        playerMsg["freeCoin"] = player.FreeCrystals;
        playerMsg["gachaPt"] = player.GachaPoints;
        playerMsg["redwhiteCoin"] = player.Medals;
        playerMsg["expIncreaseRate"] = boosts.ExperienceRate(player);
        playerMsg["expIncreaseEnd"] = player.ExperienceBoostEnd;
        playerMsg["goldIncreaseRate"] = boosts.GoldRate(player);
        playerMsg["goldIncreaseEnd"] = player.GoldBoostEnd;
        playerMsg["mainUnitId"] = player.MainUnitId;
        playerMsg["unitGridNum"] = player.UnitBoxSize;
    }

    public override void AddParameters(JsonObject parameters)
    {
        parameters["discGridBaseNum"] = UnitBox.DiscPlaces;
        parameters["maxUnitNum"] = UnitBox.MostUnitPlaces;
        parameters["showUnitIds"] = ShownUnitIds;
    }

    /// <summary>
    /// This runs at every login, not only at the first of the day.
    /// </summary>
    public override void OnLogin(Call call, bool isFirstOfDay) => BringUpToDate(call.Player);

    public void OnTownspersonLogin(Townsperson visitor) => BringUpToDate(players.Get(visitor.Id));

    /// <summary>
    /// The values go out without names, so their order is what gives them meaning. Flags are
    /// written as 1 or 0.
    /// </summary>
    public static string UnitText(Player owner, OwnedUnit unit) =>
        Fields(unit.Id, owner.Id, unit.Experience, unit.Level, unit.MasterId, unit.IsEvolved ? 1 : 0, unit.IsLocked ? 1 : 0);

    public static string DiscText(OwnedDisc disc) => Fields(disc.Id, disc.MasterId, disc.Slot, disc.UnitId, disc.Created);

    /// <summary>
    /// A free place becomes null and isn't left out, so an entry's index in "details" matches its
    /// "position". Unit ids 7, Nobody, 9 give a record with position 0, a null, and a record with
    /// position 2.
    /// </summary>
    public static JsonObject TeamRecord(Player owner, Team team) => new()
    {
        ["teamId"] = team.Id,
        ["leaderUnitId"] = team.LeaderId,
        ["number"] = team.Number,
        ["unionSkill"] = team.UnionSkills,
        ["type"] = (int)team.Kind,
        ["isDefault"] = team.IsDefault ? 1 : 0,
        ["details"] = new JsonArray(
            [.. team.UnitIds.Select((id, place) => id == Team.Nobody ? null : MemberRecord(owner.Unit(id), place))]),
    };

    // In saves of earlier versions, awakened units have IsEvolved, and HeldForms lacks forms that the player owns. NoteForm
    // corrects both.
    private void BringUpToDate(Player player) => player.Units.ForEach(unit => box.NoteForm(player, unit));

    /// <summary>
    /// Teams are sorted by kind first and by number within a kind, whatever their order in the
    /// player's list.
    /// </summary>
    private static JsonArray TeamRecords(Player owner) =>
        owner.Teams.OrderBy(team => (team.Kind, team.Number)).ToJsonArray(team => TeamRecord(owner, team));

    private static JsonObject MemberRecord(OwnedUnit unit, int position) =>
        new() { ["unitId"] = unit.Id, ["position"] = position, ["mUnitId"] = unit.MasterId, ["lv"] = unit.Level };
}
