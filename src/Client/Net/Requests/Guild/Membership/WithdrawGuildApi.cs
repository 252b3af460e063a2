namespace Yorunami.Client;

/// <summary>Leaves the guild. It shows no box, and goes on whatever the code, unless the server has failed.</summary>
public sealed class WithdrawGuildApi : GuildRequest
{
    public void ExitGuild(int guildId) => LaunchAsPlayer(ApiPaths.GUILD_EXIT_GUILD, ("societyId", guildId));

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (ApiInfoCode.IsServersFault(responseModel.code)) base.APIInfoCodeCheck(responseModel);
        else Grant(responseModel);
    }
}
