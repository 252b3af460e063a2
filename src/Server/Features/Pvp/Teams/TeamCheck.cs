namespace Yorunami.Server;

/// <summary>
/// A person's team text goes to the other clients as it came, and each of them computes the match from it. So it must name
/// what the store holds, and nothing that they could not read.
/// </summary>
internal sealed class TeamCheck(CoreTables tables)
{
    /// <exception cref="Refusal">Matches are not open to the caller yet, or the text is not their team's.</exception>
    public Entrant Admit(Call call)
    {
        var (player, text) = (call.Player, call.Text("pbm"));
        Unlocks.Require(player, Unlock.Pvp);
        return Refusal.UnlessReadable(() =>
            Entrant.Of(player, text, UnitsOf(player, Record(JsonNode.Parse(text), "name", "snsIconUrl", "unit_data"))));
    }

    private static void Require([System.Diagnostics.CodeAnalysis.DoesNotReturnIf(false)] bool condition) =>
        Refusal.Unless(condition, ApiInfoCode.BadRequest);

    /// <summary>An object of whole numbers, but for the keys named.</summary>
    private static JsonObject Record(JsonNode? node, params string[] others)
    {
        var record = node as JsonObject;
        Require(record is not null);
        var numbers = record.ExceptBy(others, entry => entry.Key);
        Require(numbers.All(entry => entry.Value is JsonValue value && value.TryGetValue(out int _)));
        return record;
    }

    private static List<JsonObject> Records(JsonNode? node, params string[] others) =>
        [.. (node as JsonArray ?? throw new Refusal(ApiInfoCode.BadRequest)).Select(each => Record(each, others))];

    private List<OwnedUnit> UnitsOf(Player player, JsonObject team)
    {
        Require(((string?)team["name"], (string?)team["snsIconUrl"]) == (player.Name, player.IconUrl));
        Require(((int?)team["playerId"], (int?)team["rank"], (int?)team["gender"]) == (player.Id, player.Rank, player.Gender));

        var named = Records(team["unit_data"], "discs");
        var places = named.ConvertAll(unit => (int?)unit["pos"] ?? 0);
        Require(places is [>= 1, ..] && places[^1] <= Team.PlacesOf(TeamKind.Pvp));
        Require(places.SequenceEqual(places.Distinct().Order()));
        var units = named.ConvertAll(unit => UnitOf(player, unit));
        Require(units.Distinct().Count() == units.Count);
        return units;
    }

    private OwnedUnit UnitOf(Player player, JsonObject named)
    {
        var unit = player.Unit((int?)named["unitId"] ?? 0);
        Require(((int?)named["playerId"], (int?)named["mUnitId"], (int?)named["lv"]) == (player.Id, unit.MasterId, unit.Level));
        Require(named.ContainsKey("exp") && (int?)named["isLeader"] == ((int?)named["pos"] == 1 ? 1 : 0));
        Require(!tables.Forms[unit.MasterId].IsOnlyMaterial);

        var worn = player.Discs.Where(disc => disc.UnitId == unit.Id)
            .Select(disc => (disc.Slot, (int?)disc.Id, (int?)disc.MasterId, disc.UnitId));
        var said = Records(named["discs"]).Select(disc =>
            ((int?)disc["slotPosition"], (int?)disc["discId"], (int?)disc["mDiscId"], (int?)disc["equipedUnitId"]));
        Require(worn.Order().SequenceEqual(said.Order()));
        return unit;
    }
}
