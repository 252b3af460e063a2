namespace Yorunami.Client;

/// <summary>Leaves the guild. It shows no box, and goes on whatever the code.</summary>
public sealed class WithdrawGuildApi : GuildRequest
{
    public void ExitGuild(int guildId) => LaunchAsPlayer(ApiPaths.GUILD_EXIT_GUILD, ("societyId", guildId));

    protected override void APIInfoCodeCheck(ResponseModel responseModel) => Grant(responseModel);
}
