/*
 * Withdraws the player's application to a guild. If the guild has taken the player in meanwhile,
 * the server answers CODE_404, and this refusal is treated as granted after the guild and its
 * master are stored.
 */
namespace Yorunami.Client;

public sealed class CancleApplyGuildApi : GuildRequest
{
    /// <summary>Whether the guild had taken the player in before the application could be withdrawn.</summary>
    public bool IsTakenIn { get; private set; }

    public void CancleGuildApply(int guildId) => LaunchAsPlayer(ApiPaths.GUILD_CANCLE_APPLY_GUILD, ("societyId", guildId));

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        var isMemberAlready = responseModel.code == ApiInfoCode.CODE_404;
        if (!isMemberAlready)
        {
            base.APIInfoCodeCheck(responseModel);
            return;
        }

        KeepMaster(responseModel.API_INFO);
        Guilds.currentGuildInfo = GuildIn(responseModel.API_INFO);
        // Must be set before Grant, because SuccessCallBack chooses its event by it.
        IsTakenIn = true;
        Grant(responseModel);
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        // Withdrawn or accepted, the application no longer waits for an answer.
        Guilds.applyingGuildInfo = null;
        EngineEventManager.Post(IsTakenIn
            ? EngineEventType.GUILD_REFRESH_ALL_GUILD_INFO_CALLBACK
            : EngineEventType.GUILD_CHECK_APPLYING_GUILD_CALLBACK);
    }
}
