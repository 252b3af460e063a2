namespace Yorunami.Server;

/// <summary>Writes a player's arena team, as the server has stored it, for other players.</summary>
internal static class ArenaTeam
{
    // Slots count from 1, and a disc's field has the index of its slot. So the field with the index 0 is always empty. The disc
    // in the centre isn't written, because clients know it by the unit.
    private const int DiscFields = DiscRules.RingSlots + 1;

    // The computer's id as a player, and the first of its units' ids, which no owned unit has.
    private const int Computer = 0, FirstComputerUnit = 1001;

    private const string ComputerName = "リハーサル";

    public static OwnedUnit? LeaderOf(Player player) => PlacesOf(player).FirstOrDefault(unit => unit is not null);

    /// <summary>
    /// Writes a team as a text for the ranking: "101^2001^30^4500^1#^3001^^3005^^^|…", with an empty entry for an empty place.
    /// </summary>
    public static string Compact(Player player) =>
        string.Join('|', PlacesOf(player).Select(unit => unit is null ? "" : $"{UnitText(unit)}#{DiscsText(player, unit)}"));

    public static JsonObject AsOpponent(Player player) => Write(player, Card.Of(player));

    /// <summary>Writes a copy of the player's own team, which the computer plays if there is no other opponent.</summary>
    public static JsonObject AsSparringPartner(Player player) =>
        Write(player, Card.Of(player) with { Id = Computer, Name = ComputerName }, FirstComputerUnit);

    private static IEnumerable<OwnedUnit?> PlacesOf(Player player) =>
        player.DefaultTeam(TeamKind.Arena)?.UnitIds.Select(id => player.Units.Find(unit => unit.Id == id)) ?? [];

    private static string UnitText(OwnedUnit unit) =>
        WireForms.Fields(unit.Id, unit.MasterId, unit.Level, unit.Experience, unit.IsEvolved ? 1 : 0);

    private static string DiscsText(Player player, OwnedUnit unit) => string.Concat(Enumerable.Range(0, DiscFields)
        .Select(slot => $"{player.Discs.Find(disc => disc.UnitId == unit.Id && disc.Slot == slot)?.MasterId}^"));

    // Without a "firstUnitId", the units have their own ids.
    private static JsonObject Write(Player player, Card card, int? firstUnitId = null)
    {
        List<OwnedUnit> members = [.. PlacesOf(player).OfType<OwnedUnit>()];
        var units = members.Index().ToJsonArray(each =>
            each.Item.ToJsonInTeam(player, each.Index, asId: firstUnitId + each.Index).With("playerId", card.Id));
        return card.ToJson()
            .With("arenaClass", Arena.ClassOf(player))
            .With("unit_data", units)
            .With("unitLvs", string.Join(',', members.Select(unit => unit.Level)));
    }
}
