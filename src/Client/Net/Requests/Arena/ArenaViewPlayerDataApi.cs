/*
 * Fetches a player's profile with the same call as the chat. The arena class comes from the
 * caller, so Request keeps it until the reply is turned into Profile.
 */
namespace Yorunami.Client;

public sealed class ArenaViewPlayerDataApi : ServiceAPI
{
    private int arenaClass;

    public ChatPlayerInfo Profile { get; private set; } = new();

    public void Request(int arenaClass, int playerId)
    {
        this.arenaClass = arenaClass;
        Launch(ApiPaths.CHAT_CHECK_PLAYER, ("playerId", playerId));
    }

    protected override void SuccessCallBack(ResponseModel responseModel) =>
        Profile = new ChatPlayerInfo(responseModel) { arenaClass = arenaClass };
}
