namespace Yorunami.Client;

public sealed class PVPChooseCampApi : ServiceAPI
{
    /// <param name="redWhite">0 for red, 1 for white.</param>
    public void Request(int playerId, int redWhite) =>
        Launch(ApiPaths.PVP_CHOOSE_CAMP, ("playerId", playerId), ("redWhite", redWhite));
}
