namespace Yorunami.Client;

/// <summary>Asks which scene to play at the night stall, and which gift follows it.</summary>
public sealed class GaybarGetNovraNameApi : GaybarApi
{
    public void Request() => Launch(ApiPaths.PLAYER_GET_GAYBAR_NOVRA, ("playerId", DataManage.Player.playerId));
}
