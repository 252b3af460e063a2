namespace Yorunami.Server;

/// <summary>Writes a player's arena team, as the server has stored it, for other players.</summary>
internal static class ArenaTeam
{
    // The computer's id as a player, and the first of its units' ids, which no owned unit has.
    private const int Computer = 0, FirstComputerUnit = 1001;

    private const string ComputerName = "リハーサル";

    public static OwnedUnit? LeaderOf(Player player) => PlacesOf(player).FirstOrDefault(unit => unit is not null);

    /// <summary>
    /// Writes a team as a text for the ranking. Its places are divided by "|". A unit is written as
    /// "id^masterId^level^experience^isEvolved#", followed by its discs. An empty place is an empty text.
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

    // The master ids of the discs in the slots 0 to 5, each followed by "^". There is no slot 0, so the text always begins with
    // "^". The disc in the centre isn't written, because clients know it by the unit.
    private static string DiscsText(Player player, OwnedUnit unit) => string.Concat(Enumerable.Range(0, DiscRules.RingSlots + 1)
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
