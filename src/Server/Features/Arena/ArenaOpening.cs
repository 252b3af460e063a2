namespace Yorunami.Server;

/// <summary>The arena's own team has waited since the start. Who has never touched it enters with the band of the quests.</summary>
internal sealed class ArenaOpening : Feature
{
    public override void OnFeat(Player player, Feat feat)
    {
        if (feat != Feat.Rank || !Unlocks.IsOpen(player, Unlock.Arena) || player.Find<ArenaRecord>() is not null) return;
        if (player.DefaultTeam(TeamKind.Arena) is not { } waiting || !StartingState.IsAsGiven(player, waiting)) return;
        if (player.DefaultTeam(TeamKind.Quest) is not { } band) return;
        player.Teams[player.Teams.IndexOf(waiting)] = band with { Id = waiting.Id, Kind = waiting.Kind, Number = waiting.Number };
    }
}
