namespace Yorunami.Client;

/// <summary>Leaves the guild. It shows no box: its event carries the code.</summary>
public sealed class WithdrawGuildApi : GuildRequest
{
    public void ExitGuild(int guildId) => LaunchAsPlayer(ApiPaths.GUILD_EXIT_GUILD, ("societyId", guildId));

    protected override void APIInfoCodeCheck(ResponseModel responseModel) => Grant(responseModel);

    protected override void SuccessCallBack(ResponseModel responseModel) =>
        EngineEventManager.Post(EngineEventType.GUILD_EXIT_GUILD_CALLBACK, responseModel.code);
}
