namespace Yorunami.Client;

/// <summary>Asks whether a guild has that name.</summary>
public sealed class GuildNameIsExistApi : GuildRequest
{
    public void Request(string name) => LaunchAsPlayer(ApiPaths.GUILD_NAME_ISEXIST, ("societyName", name));

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        if (responseModel.API_INFO["isExist"] is { } isTaken)
            EngineEventManager.Post(EngineEventType.GUILD_CREATE_ISEXIT_GUILDNAME, isTaken.AsText());
    }
}
