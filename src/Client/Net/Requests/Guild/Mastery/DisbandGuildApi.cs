namespace Yorunami.Client;

/// <summary>Begins to disband the player's guild, which ends some time later.</summary>
public sealed class DisbandGuildApi : GuildRequest
{
    protected override string[] CodesWithGuildMessage => [ApiInfoCode.CODE_410];

    public void DisbandGuild(int societyId) => LaunchAsPlayer(ApiPaths.GUILD_DISBAND_GUILD, ("societyId", societyId));

    protected override void SuccessCallBack(ResponseModel responseModel) =>
        EngineEventManager.Post(EngineEventType.GUILD_EDIT_GUILD_CALLBACK);
}
