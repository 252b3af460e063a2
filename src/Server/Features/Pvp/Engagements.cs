namespace Yorunami.Server;

/// <summary>All stages at once: whether somebody is free, and letting go of one who goes.</summary>
internal sealed class Engagements(Features features) : Feature
{
    private List<IEngagement> Stages => field ??= [.. features.With<IEngagement>()];

    public bool Hold(int playerId) => Stages.Exists(stage => stage.Holds(playerId));

    public void Release(int playerId) => Stages.ForEach(stage => stage.Release(playerId));

    /// <summary>The client has this one word for taking anything back.</summary>
    public override void AddRoutes(Routes routes) =>
        routes.AddMarked(ApiPaths.PVP_BATTLE_CANCEL_FIND_PARTNER, "playerId", call => Release(call.PlayerId));

    public override void OnDisconnect(int playerId, ConnectionKind kind)
    {
        if (kind == ConnectionKind.Pvp)
        {
            Release(playerId);
        }
    }
}
