namespace Yorunami.Client;

/// <summary>Takes an application back.</summary>
public sealed class CancleApplyGuildApi : GuildRequest
{
    /// <summary>Told "000", or "404" when the guild was quicker and has taken the player in.</summary>
    public Action<string>? callBack { get; set; }

    public void CancleGuildApply(int guildId) => Ask(ApiPaths.GUILD_CANCLE_APPLY_GUILD, ("societyId", guildId));

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (responseModel.code != ApiInfoCode.CODE_404)
        {
            base.APIInfoCodeCheck(responseModel);
            return;
        }

        KeepMaster(responseModel.API_INFO);
        Guilds.currentGuildInfo = GuildIn(responseModel.API_INFO);
        SuccessCallBack(responseModel);
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        Guilds.applyingGuildInfo = null;
        callBack?.Invoke(responseModel.code);
    }
}
