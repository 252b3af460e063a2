namespace Yorunami.Client;

/// <summary>Asks whether an application waits, or has been accepted meanwhile. It shows no box.</summary>
public sealed class GetApplyingGuildApi : GuildRequest
{
    /// <summary>Whether one waits; unknown for a player who turns out to be a member.</summary>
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
        if (IsWelcome(answer))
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
