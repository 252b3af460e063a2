namespace Yorunami.Client;

/// <summary>Tells the server that the player has read their guild news.</summary>
public sealed class DeleteDynamicMessageApi : ServiceAPI
{
    public void DeleteMessage()
    {
        Log.Warning("请求删除公会动态！");
        checkNewDay = false;
        Launch(ApiPaths.GUILD_DELETE_DYNAMIC_MESSAGE, Me);
    }
}
