/*
 * Founds a guild. A taken name, an existing membership and a guild left too recently are refused
 * in guild wording; other refusals are left to the base class.
 */
namespace Yorunami.Client;

public sealed class CreateGuildApi : GuildRequest
{
    protected override string[] CodesWithGuildMessage => [ApiInfoCode.CODE_401, ApiInfoCode.CODE_404, ApiInfoCode.CODE_409];

    /// <param name="enterSystem">The guild's play style, from 1 to 3.</param>
    public void Request(string iconStr, string guildName, string guildInfo, string guildMsg, int enterSystem) => LaunchAsPlayer(
        ApiPaths.GUILD_CREATE_GUILD,
        ("icon", iconStr), ("societyName", guildName), ("description", guildInfo), ("message", guildMsg), ("flag", enterSystem));
}
