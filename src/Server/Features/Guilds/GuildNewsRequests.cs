namespace Yorunami.Server;

/// <summary>Home asks for these at every visit. Without guilds there is never any news.</summary>
internal sealed class GuildNewsRequests : Feature
{
    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.GUILD_SEARCH_DYNAMIC_MESSAGE, call => call.Answer["societyDynamicMsgList"] = new JsonArray());
        routes.Add(ApiPaths.GUILD_DELETE_DYNAMIC_MESSAGE, _ => { });
    }
}
