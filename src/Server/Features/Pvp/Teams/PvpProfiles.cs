namespace Yorunami.Server;

/// <summary>Players as the lobby and the other clients of a match read them.</summary>
internal sealed class PvpProfiles(Camps camps, PvpRecords records, Presence presence)
{
    /// <summary>For a list: without record and team.</summary>
    public JsonObject Tile(Card card) => new()
    {
        ["playerId"] = card.Id,
        ["name"] = card.Name,
        ["snsIconUrl"] = card.IconUrl,
        ["rank"] = card.Rank,
        ["gender"] = card.Gender,
        ["colour"] = (int)camps.Of(card.Id),
        ["status"] = presence.StatusOf(card.Id),
        ["lastLogin"] = card.LastLogin,
    };

    public JsonObject Detail(Player player) => WithTeam(player, TeamOf(player));

    /// <summary>A townsperson with the first so many units of their team.</summary>
    public Entrant Enter(Player player, int unitCount)
    {
        List<OwnedUnit> units = [.. TeamOf(player).Take(unitCount)];
        var text = WithTeam(player, units);
        text.Remove("status");
        return Entrant.Of(player, WireJson.Write(text), units);
    }

    private static List<OwnedUnit> TeamOf(Player player) => [.. player.DefaultTeam(TeamKind.Pvp)?.Members.Select(player.Unit) ?? []];

    private static JsonObject UnitRecord(Player owner, OwnedUnit unit, int place)
    {
        var record = unit.ToJsonOf(owner);
        (record["pos"], record["isLeader"]) = (place + 1, place == 0 ? 1 : 0);
        return record;
    }

    private JsonObject WithTeam(Player player, List<OwnedUnit> units)
    {
        var profile = Tile(Card.Of(player));
        records.Write(player, profile);
        profile["winPt"] = player.Find<PvpRecord>()?.WinPoints ?? 0;
        profile["unit_data"] = units.Index().ToJsonArray(each => UnitRecord(player, each.Item, each.Index));
        return profile;
    }
}
