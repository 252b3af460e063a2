namespace Yorunami.Client;

/// <summary>Fetches the three lists of the present box. They come in the reply's update block.</summary>
public sealed class MailRefreshDataApi : ServiceAPI
{
    public void Request() => Launch(ApiPaths.BOX_REFRESH_LIST, Me);
}
