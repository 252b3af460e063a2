namespace Yorunami.Client;

/// <summary>Changes everything that a master can set for their guild, except its name.</summary>
public sealed class EditGuildInfoApi : GuildRequest
{
    protected override string[] OwnCodes => [ApiInfoCode.CODE_410];

    public void EditGuild(int societyId, string icon, string description, bool autoApprove, string message, int style) =>
        LaunchAsPlayer(ApiPaths.GUILD_EDIT_GUILD_INFO,
            ("societyId", societyId), ("icon", icon), ("description", description), ("autoApprove", autoApprove),
            ("publicInformation", message), ("flag", style));

    protected override void SuccessCallBack(ResponseModel responseModel) =>
        EngineEventManager.Post(EngineEventType.GUILD_EDIT_GUILD_CALLBACK);
}
