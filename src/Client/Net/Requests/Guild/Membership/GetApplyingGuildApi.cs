namespace Yorunami.Client;

/// <summary>
/// Asks whether the player has applied to a guild, and whether the guild has taken them in meanwhile. No message tells of a
/// refusal.
/// </summary>
public sealed class GetApplyingGuildApi : GuildRequest
{
    /// <summary>
    /// Whether an application waits for an answer, or null if the player turns out to be a member of the guild.
    /// </summary>
    public bool? HasApplied { get; private set; }

    public void GetApplyingGuild()
    {
        needLoadingView = false;
        LaunchAsPlayer(ApiPaths.GUILD_GET_APPLYING_GUILD);
    }

    protected override void APIInfoCodeCheck(ResponseModel responseModel) => Grant(responseModel);

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var answer = responseModel.API_INFO;
        if (HasMasterWithUnit(answer))
        {
            KeepMaster(answer);
            DataManage.GetInstance().UpdateGuild(ReplyReading.RequiredObject(answer["society"]));
            EngineEventManager.Post(EngineEventType.GUILD_REFRESH_ALL_GUILD_INFO_CALLBACK);
            return;
        }

        HasApplied = responseModel.code == ApiInfoCode.SUCCESS && answer["society"] is not null;
        Guilds.applyingGuildInfo = HasApplied.Value ? GuildIn(answer) : null;
    }
}
