namespace Yorunami.Client;

/// <summary>
/// Leaves the guild. A refusal counts as granted and isn't shown, unless the reason is a failure of the server.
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
