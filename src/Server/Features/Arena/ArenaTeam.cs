namespace Yorunami.Server;

/// <summary>A player's stored arena team, as others meet it. What a client says of its team is not read.</summary>
internal static class ArenaTeam
{
    // A disc stands at the number of its slot, and those count from 1.
    private const int DiscSlots = DiscRules.RingSlots + 1;

    /// <summary>The computer's player id, and the first of its unit ids, which no owned unit has.</summary>
    private const int Computer = 0, FirstComputerUnit = 1001;

    private const string ComputerName = "リハーサル";

    public static OwnedUnit? LeaderOf(Player player) => PlacesOf(player).FirstOrDefault(unit => unit is not null);

    /// <summary>For the ranking: "101^2001^30^4500^1#^3001^^3005^^^|…", with an empty entry for an empty place.</summary>
    public static string Compact(Player player) =>
        string.Join('|', PlacesOf(player).Select(unit => unit is null ? "" : $"{Fields(unit)}#{Slots(player, unit)}"));

    public static JsonObject AsOpponent(Player player) => Write(player, player.Id, player.Name, (unit, _) => unit.Id);

    /// <summary>For a player who is alone in the city: the computer plays a copy of their own team.</summary>
    public static JsonObject AsSparringPartner(Player player) =>
        Write(player, Computer, ComputerName, (_, index) => FirstComputerUnit + index);

    private static IEnumerable<OwnedUnit?> PlacesOf(Player player) =>
        player.DefaultTeam(TeamKind.Arena)?.UnitIds.Select(id => player.Units.Find(unit => unit.Id == id)) ?? [];

    private static string Fields(OwnedUnit unit) =>
        WireForms.Fields(unit.Id, unit.MasterId, unit.Level, unit.Experience, unit.IsEvolved ? 1 : 0);

    private static string Slots(Player player, OwnedUnit unit) => string.Concat(Enumerable.Range(0, DiscSlots)
        .Select(slot => $"{player.Discs.Find(disc => disc.UnitId == unit.Id && disc.Slot == slot)?.MasterId}^"));

    private static JsonObject Write(Player player, int playerId, string name, Func<OwnedUnit, int, int> idOf)
    {
        List<OwnedUnit> members = [.. PlacesOf(player).OfType<OwnedUnit>()];
        var units = members.Index().ToJsonArray(each =>
            each.Item.ToJsonInTeam(player, each.Index, idOf(each.Item, each.Index)).With("playerId", playerId));
        return (Card.Of(player) with { Id = playerId, Name = name }).ToJson()
            .With("arenaClass", Arena.ClassOf(player))
            .With("unit_data", units)
            .With("unitLvs", string.Join(',', members.Select(unit => unit.Level)));
    }
}
