namespace Yorunami.Client;

/// <summary>
/// Leaves the guild. A refusal counts as granted, because the asker deals with it. Only a failure of the server is shown here.
/// </summary>
public sealed class WithdrawGuildApi : GuildRequest
{
    public void ExitGuild(int guildId) => LaunchAsPlayer(ApiPaths.GUILD_EXIT_GUILD, ("societyId", guildId));

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (ApiInfoCode.IsServersFault(responseModel.code)) base.APIInfoCodeCheck(responseModel);
        else Grant(responseModel);
    }
}
