namespace Yorunami.Server;

/// <summary>
/// All stages at once: whether somebody is free, and letting go of one who goes. The stages live in memory, which no refusal
/// takes back: so their requests only check, and leave the change to <see cref="Transactions.Afterwards"/>.
/// </summary>
internal sealed class Engagements(Features features, Transactions transactions) : Feature
{
    private List<IEngagement> Stages => field ??= [.. features.With<IEngagement>()];

    public bool Hold(int playerId) => Stages.Exists(stage => stage.Holds(playerId));

    public void Release(int playerId) => Stages.ForEach(stage => stage.Release(playerId));

    /// <summary>The client has this one word for taking anything back.</summary>
    public override void AddRoutes(Routes routes) => routes.AddMarked(
        ApiPaths.PVP_BATTLE_CANCEL_FIND_PARTNER, "playerId", call => transactions.Afterwards(() => Release(call.PlayerId)));

    public override void OnDisconnect(int playerId, ConnectionKind kind)
    {
        if (kind == ConnectionKind.Pvp) Release(playerId);
    }
}
