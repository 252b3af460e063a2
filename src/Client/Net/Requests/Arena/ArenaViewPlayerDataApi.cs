namespace Yorunami.Client;

/// <summary>Fetches the profile of an arena opponent.</summary>
public sealed class ArenaViewPlayerDataApi : ServiceAPI
{
    private int arenaClass;

    public void Request(int arenaClass, int playerId)
    {
        this.arenaClass = arenaClass;
        Launch(ApiPaths.CHAT_CHECK_PLAYER, ("playerId", playerId));
    }

    protected override void SuccessCallBack(ResponseModel responseModel) => EngineEventManager.Post(
        EngineEventType.ARENA_VIEW_PLAYER_DATA, new ChatPlayerInfo(responseModel) { arenaClass = arenaClass });
}
