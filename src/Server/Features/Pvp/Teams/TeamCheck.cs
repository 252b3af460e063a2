namespace Yorunami.Server;

/// <summary>
/// Checks the teams with which persons want to enter matches. A client sends its whole team, but only the units' ids and places
/// are read. The other clients get these units as the server has stored them.
/// </summary>
internal sealed class TeamCheck(CoreTables tables, PvpProfiles profiles)
{
    /// <summary>Prepares the caller for a match, with the team that the request names.</summary>
    /// <exception cref="Refusal">Matches are not open to the caller yet, or the request names no team of theirs.</exception>
    public Entrant Admit(Call call)
    {
        var player = call.Player;
        Unlocks.Require(player, Unlock.Pvp);
        var team = Refusal.UnlessReadable(() => ReadTeam(call));
        if (team is []) throw new Refusal(ApiInfoCode.BadRequest);

        // The units are in the order of their places, so it is enough to check the first and the last place.
        var arePlacesInRange = team[0].Place >= 0 && team[^1].Place < Team.PlacesOf(TeamKind.Pvp);
        var arePlacesDistinct = team.DistinctBy(each => each.Place).Count() == team.Count;
        var areUnitsDistinct = team.DistinctBy(each => each.Unit).Count() == team.Count;
        var canFight = !team.Exists(each => tables.Forms[each.Unit.MasterId].IsOnlyMaterial);
        Refusal.Unless(arePlacesInRange && arePlacesDistinct && areUnitsDistinct && canFight, ApiInfoCode.BadRequest);
        return profiles.EntrantOf(player, team);
    }

    // The caller's units that the request names, in the order of their places. The request counts the places from 1, and the
    // result from 0. An id that isn't a unit of the caller is refused.
    private static List<(int Place, OwnedUnit Unit)> ReadTeam(Call call)
    {
        var sentTeam = JsonNode.Parse(call.Text("pbm"));
        List<(int Place, OwnedUnit Unit)> team = [];
        foreach (var unit in sentTeam?["unit_data"]?.AsArray() ?? [])
        {
            var place = (int?)unit?["pos"] ?? 0;
            var id = (int?)unit?["unitId"] ?? 0;
            team.Add((place - 1, call.Player.Unit(id)));
        }

        return [.. team.OrderBy(each => each.Place)];
    }
}
