namespace Yorunami.Server;

/// <summary>
/// Lets persons into matches. Of the team text that they send only the units and their places count: the other clients compute the
/// match from what the store holds of them.
/// </summary>
internal sealed class TeamCheck(CoreTables tables, PvpProfiles profiles)
{
    /// <exception cref="Refusal">Matches are not open to the caller yet, or the text names no team of theirs.</exception>
    public Entrant Admit(Call call)
    {
        var player = call.Player;
        Unlocks.Require(player, Unlock.Pvp);
        var team = Refusal.UnlessReadable(() => JsonNode.Parse(call.Text("pbm"))?["unit_data"]?.AsArray()
            .Select(unit => (Place: ((int?)unit?["pos"] ?? 0) - 1, Unit: player.Unit((int?)unit?["unitId"] ?? 0)))
            .OrderBy(each => each.Place).ToList());
        var isTeam = team is [(>= 0, _), ..] && team[^1].Place < Team.PlacesOf(TeamKind.Pvp)
            && team.DistinctBy(each => each.Place).Count() == team.Count && team.DistinctBy(each => each.Unit).Count() == team.Count
            && !team.Exists(each => tables.Forms[each.Unit.MasterId].IsOnlyMaterial);
        return isTeam ? profiles.Enter(player, team!) : throw new Refusal(ApiInfoCode.BadRequest);
    }
}
