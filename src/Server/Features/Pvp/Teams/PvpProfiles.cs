namespace Yorunami.Server;

/// <summary>Players as the lobby and the other clients of a match read them.</summary>
internal sealed class PvpProfiles(Camps camps, PvpRecords records, WeekCounts week, Presence presence)
{
    public static List<OwnedUnit> TeamOf(Player player) =>
        [.. player.DefaultTeam(TeamKind.Pvp)?.Members.Select(player.Unit) ?? []];

    /// <summary>For a list: without the team, and of the record only this week.</summary>
    public JsonObject Tile(Card card)
    {
        var tile = WithPresence(Head(card), card);
        week.Of(card.Id).Write("cycle", tile);
        return tile;
    }

    public JsonObject Detail(Player player) => WithPresence(WithTeam(player, TeamOf(player).Index()), Card.Of(player));

    /// <summary>With the first so many units of the team.</summary>
    public Entrant Enter(Player player, int unitCount) => Enter(player, [.. TeamOf(player).Take(unitCount).Index()]);

    /// <summary>With units at their places, from 0.</summary>
    public Entrant Enter(Player player, List<(int Place, OwnedUnit Unit)> team) => new(
        player.Id, player.Name, WireJson.Write(WithTeam(player, team)), team.ConvertAll(each => each.Unit.Id),
        team.Average(each => each.Unit.Level));

    private JsonObject Head(Card card) => card.ToJson().With("colour", (int)camps.Of(card.Id));

    private JsonObject WithPresence(JsonObject profile, Card card) =>
        profile.With("status", presence.StatusOf(card.Id)).With("lastLogin", card.LastLogin);

    private JsonObject WithTeam(Player player, IEnumerable<(int Place, OwnedUnit Unit)> team)
    {
        var profile = Head(Card.Of(player));
        records.Write(player, profile);
        profile["winPt"] = player.Find<PvpRecord>()?.WinPoints ?? 0;
        profile["unit_data"] = team.ToJsonArray(each => each.Unit.ToJsonInTeam(player, each.Place));
        return profile;
    }
}
