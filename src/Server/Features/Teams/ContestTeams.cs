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
        // Both contests open at a certain rank.
        if (merit != Merit.Rank || player.DefaultTeam(TeamKind.Quest) is not { } questTeam) return;

        foreach (var (kind, opening) in Contests)
        {
            if (!Unlocks.IsOpen(player, opening) || player.DefaultTeam(kind) is not { } team) continue;
            if (StartingState.IsAsGiven(player, team)) player.Teams[player.Teams.IndexOf(team)] = WithUnitsOf(questTeam, team);
        }
    }

    // If the team has fewer places than the quest team, the last units drop out, and so do the union skills, which may need them.
    private static Team WithUnitsOf(Team questTeam, Team team)
    {
        var places = Team.PlacesOf(team.Kind);
        return team with
        {
            UnitIds = [.. questTeam.UnitIds.Take(places)],
            UnionSkills = questTeam.UnitIds.Count > places ? "" : questTeam.UnionSkills,
        };
    }
}
