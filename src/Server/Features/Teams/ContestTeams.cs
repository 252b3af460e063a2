namespace Yorunami.Server;

/// <summary>
/// The teams of the contests have waited since the start. Whoever has never touched them enters with the band of the quests.
/// </summary>
internal sealed class ContestTeams : Feature
{
    private static readonly (TeamKind Kind, Unlock Opening)[] Contests = [(TeamKind.Arena, Unlock.Arena), (TeamKind.Pvp, Unlock.Pvp)];

    public override void OnMerit(Player player, Merit merit)
    {
        if (merit != Merit.Rank || player.DefaultTeam(TeamKind.Quest) is not { } band) return;
        foreach (var (kind, opening) in Contests)
        {
            if (!Unlocks.IsOpen(player, opening) || player.DefaultTeam(kind) is not { } waiting) continue;
            if (StartingState.IsAsGiven(player, waiting)) player.Teams[player.Teams.IndexOf(waiting)] = Fitted(band, waiting);
        }
    }

    /// <summary>A smaller stage has no room for the last, nor surely for the union skills.</summary>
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
