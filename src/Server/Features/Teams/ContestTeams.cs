namespace Yorunami.Server;

/// <summary>
/// Gives players a better team for the arena and for matches when these open. Players have had a team for each since their
/// beginning. If they have never changed it, the team that they use in quests takes its place.
/// </summary>
internal sealed class ContestTeams : Feature
{
    private static readonly (TeamKind Kind, Unlock Opening)[] Contests =
        [(TeamKind.Arena, Unlock.Arena), (TeamKind.Pvp, Unlock.Pvp)];

    public override void OnMerit(Player player, Merit merit)
    {
        if (merit != Merit.Rank || player.DefaultTeam(TeamKind.Quest) is not { } band) return;

        foreach (var (kind, opening) in Contests)
        {
            if (!Unlocks.IsOpen(player, opening) || player.DefaultTeam(kind) is not { } waiting) continue;
            if (StartingState.IsAsGiven(player, waiting)) player.Teams[player.Teams.IndexOf(waiting)] = Fitted(band, waiting);
        }
    }

    // The quest team in place of a waiting one. If that has fewer places, the last units drop out, and so do the union
    // skills, which may need them.
    private static Team Fitted(Team band, Team waiting)
    {
        var places = Team.PlacesOf(waiting.Kind);
        return waiting with
        {
            UnitIds = [.. band.UnitIds.Take(places)],
            UnionSkills = band.UnitIds.Count > places ? "" : band.UnionSkills,
        };
    }
}
