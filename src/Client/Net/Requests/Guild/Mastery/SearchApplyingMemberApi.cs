namespace Yorunami.Client;

public sealed class SearchApplyingMemberApi : GuildRequest
{
    protected override string[] CodesWithGuildMessage => [ApiInfoCode.CODE_410];

    public void SearchApply(int societyId) =>
        LaunchAsPlayer(ApiPaths.GUILD_SEARCH_APPLYING_MEMBER_GUILD, ("societyId", societyId));

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        // The refusal that says that the guild is being disbanded can have the list too.
        if (responseModel.API_INFO.Array("memberList") is { } list)
            Guilds.applyingGuildMemberList = GuildApplyingInfo.DecodeList(list);
        base.APIInfoCodeCheck(responseModel);
    }
}
