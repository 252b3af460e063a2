/*
 * Copies only the message into the stored guild, so that its other data stay. If none is stored,
 * the decoded guild is kept, provided it is the player's own.
 */
namespace Yorunami.Client;

/// <summary>Fetches the public message of the player's guild.</summary>
public sealed class SearchSimpleGuildInfoApi : GuildRequest
{
    public void GetGuildInfo(int guildId) => LaunchAsPlayer(ApiPaths.GUILD_SIMPLE_INFO, ("societyId", guildId));

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var guild = GuildIn(responseModel.API_INFO);
        if (Guilds.mineGuildInfo is { } own) own.societyMessage = guild.societyMessage;
        else if (GuildManager.IsOwn(guild.societyId)) Guilds.mineGuildInfo = guild;
    }
}
