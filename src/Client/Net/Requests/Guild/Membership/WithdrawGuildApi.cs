namespace Yorunami.Client;

/// <summary>Leaves the guild. It shows no box: its event carries the code.</summary>
public sealed class WithdrawGuildApi : GuildRequest
{
    public void ExitGuild(int guildId) => Ask(ApiPaths.GUILD_EXIT_GUILD, ("societyId", guildId));

    protected override void APIInfoCodeCheck(ResponseModel responseModel) => SuccessCallBack(responseModel);

    protected override void SuccessCallBack(ResponseModel responseModel) =>
        EngineEventManager.Post(EngineEventType.GUILD_EXIT_GUILD_CALLBACK, responseModel.code);
}
