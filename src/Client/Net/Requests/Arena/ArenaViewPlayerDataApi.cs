namespace Yorunami.Client;

/// <summary>Fetches the profile of an arena opponent.</summary>
public sealed class ArenaViewPlayerDataApi : ServiceAPI
{
    private int arenaClass;

    /// <summary>The opponent's profile. It is empty until the reply has come.</summary>
    public ChatPlayerInfo Profile { get; private set; } = new();

    public void Request(int arenaClass, int playerId)
    {
        this.arenaClass = arenaClass;
        Launch(ApiPaths.CHAT_CHECK_PLAYER, ("playerId", playerId));
    }

    protected override void SuccessCallBack(ResponseModel responseModel) =>
        Profile = new ChatPlayerInfo(responseModel) { arenaClass = arenaClass };
}
