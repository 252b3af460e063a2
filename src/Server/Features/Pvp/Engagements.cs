namespace Yorunami.Server;

/// <summary>
/// All stages on the way through a match. They live in memory, and a change there isn't undone when its request is refused. So
/// each request first only checks, and makes its changes in <see cref="Transactions.Afterwards"/>.
/// </summary>
internal sealed class Engagements(Features features, Transactions transactions) : Feature
{
    private List<IEngagement> Stages => field ??= [.. features.With<IEngagement>()];

    /// <summary>Whether the player is searching, invited, in a pair or in a match.</summary>
    public bool AnyHolds(int playerId) => Stages.Exists(stage => stage.Holds(playerId));

    public void Release(int playerId) => Stages.ForEach(stage => stage.Release(playerId));

    // The client sends the same request to take back a search, an invitation or a pair.
    public override void AddRoutes(Routes routes) => routes.AddMarked(
        ApiPaths.PVP_BATTLE_CANCEL_FIND_PARTNER, "playerId", call => transactions.Afterwards(() => Release(call.PlayerId)));

    public override void OnDisconnect(int playerId, ConnectionKind kind)
    {
        if (kind == ConnectionKind.Pvp) Release(playerId);
    }
}
