namespace Yorunami.Client;

/// <summary>Finds guilds by name, style and join policy.</summary>
public sealed class SearchGuildApi : GuildRequest
{
    /// <param name="autoApply">1 those that take in at once, 0 those that ask their master, -1 both.</param>
    /// <param name="isRefresh">Is not sent: every search is a new one.</param>
    public void Request(string name, int flagId, int autoApply, bool isRefresh) =>
        LaunchAsPlayer(ApiPaths.GUILD_SEARCH_GUILD, ("name", name), ("mSocietyFlagId", flagId), ("autoApproveFlag", autoApply));

    protected override void SuccessCallBack(ResponseModel responseModel) =>
        Guilds.searchGuildList = GuildsIn(responseModel.API_INFO) ?? Guilds.searchGuildList;
}
