namespace Yorunami.Client;

public sealed class SearchGuildApi : GuildRequest
{
    /// <param name="autoApply">1 for guilds that anybody can join, 0 for those whose master decides, -1 for both.</param>
    /// <param name="isRefresh">Not sent, because every search is a new one.</param>
    public void Request(string name, int flagId, int autoApply, bool isRefresh) =>
        LaunchAsPlayer(ApiPaths.GUILD_SEARCH_GUILD, ("name", name), ("mSocietyFlagId", flagId), ("autoApproveFlag", autoApply));

    protected override void SuccessCallBack(ResponseModel responseModel) =>
        Guilds.searchGuildList = GuildsIn(responseModel.API_INFO) ?? Guilds.searchGuildList;
}
