namespace Yorunami.Client;

/// <summary>Fetches some guilds that have room for new members.</summary>
public sealed class RecommendGuildApi : GuildRequest
{
    public void GetRecommendGuild()
    {
        needLoadingView = false;
        LaunchAsPlayer(ApiPaths.GUILD_RECOMMEND_GUILD);
    }

    protected override void SuccessCallBack(ResponseModel responseModel) =>
        Guilds.recommendGuildList = GuildsIn(responseModel.API_INFO) ?? Guilds.recommendGuildList;
}
