namespace Yorunami.Client;

/// <summary>Changes everything that a master can set for their guild, except its name.</summary>
public sealed class EditGuildInfoApi : GuildRequest
{
    protected override string[] CodesWithGuildMessage => [ApiInfoCode.CODE_410];

    /// <param name="enterSystem">The guild's play style, from 1 to 3.</param>
    public void EditGuild(int societyId, string icon, string description, bool autoApprove, string message, int enterSystem) =>
        LaunchAsPlayer(ApiPaths.GUILD_EDIT_GUILD_INFO,
            ("societyId", societyId), ("icon", icon), ("description", description), ("autoApprove", autoApprove),
            ("publicInformation", message), ("flag", enterSystem));

    protected override void SuccessCallBack(ResponseModel responseModel) =>
        EngineEventManager.Post(EngineEventType.GUILD_EDIT_GUILD_CALLBACK);
}
