namespace Yorunami.Server;

/// <summary>Writes players for the lobby, and for the other clients of a match.</summary>
internal sealed class PvpProfiles(Camps camps, PvpRecords records, WeekCounts weekCounts, Presence presence)
{
    public static List<OwnedUnit> TeamOf(Player player) =>
        [.. player.DefaultTeam(TeamKind.Pvp)?.Members.Select(player.Unit) ?? []];

    /// <summary>Writes a player for a list, without their team and with only this week's matches.</summary>
    public JsonObject Tile(Card card)
    {
        var tile = WithPresence(Head(card), card);
        weekCounts.Of(card.Id).Write("cycle", tile);
        return tile;
    }

    public JsonObject Detail(Player player) => WithPresence(WithTeam(player, TeamOf(player).Index()), Card.Of(player));

    public Entrant EntrantOf(Player player, int unitCount) => EntrantOf(player, [.. TeamOf(player).Take(unitCount).Index()]);

    /// <param name="team">At least one unit. The places count from 0.</param>
    public Entrant EntrantOf(Player player, List<(int Place, OwnedUnit Unit)> team) => new(
        player.Id, player.Name, WireJson.Write(WithTeam(player, team)), team.ConvertAll(each => each.Unit.Id),
        team.Average(each => each.Unit.Level));

    private JsonObject Head(Card card) => card.ToJson().With("colour", (int)camps.Of(card.Id));

    private JsonObject WithPresence(JsonObject profile, Card card) =>
        profile.With("status", presence.StatusOf(card.Id)).With("lastLogin", card.LastLogin);

    private JsonObject WithTeam(Player player, IEnumerable<(int Place, OwnedUnit Unit)> team)
    {
        var profile = Head(Card.Of(player));
        records.Write(player, profile);
        profile["winPt"] = PvpRecords.WinPointsOf(player);
        profile["unit_data"] = team.ToJsonArray(each => each.Unit.ToJsonInTeam(player, each.Place));
        return profile;
    }
}
