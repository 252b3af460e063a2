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

    public JsonObject Detail(Player player) => WithPresence(WithTeam(player, TeamOf(player)), Card.Of(player));

    /// <summary>With the first so many units of the team, in the form in which a client would send them.</summary>
    public Entrant Enter(Player player, int unitCount)
    {
        List<OwnedUnit> units = [.. TeamOf(player).Take(unitCount)];
        return Entrant.Of(player, WireJson.Write(WithTeam(player, units)), units);
    }

    private JsonObject Head(Card card) => card.ToJson().With("colour", (int)camps.Of(card.Id));

    private JsonObject WithPresence(JsonObject profile, Card card) =>
        profile.With("status", presence.StatusOf(card.Id)).With("lastLogin", card.LastLogin);

    private JsonObject WithTeam(Player player, List<OwnedUnit> units)
    {
        var profile = Head(Card.Of(player));
        records.Write(player, profile);
        profile["winPt"] = player.Find<PvpRecord>()?.WinPoints ?? 0;
        profile["unit_data"] = units.Index().ToJsonArray(each => each.Item.ToJsonInTeam(player, each.Index));
        return profile;
    }
}
