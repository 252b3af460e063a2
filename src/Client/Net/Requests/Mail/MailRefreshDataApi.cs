namespace Yorunami.Client;

/// <summary>Asks for the three lists of the present box; they come in the update block.</summary>
public sealed class MailRefreshDataApi : ServiceAPI
{
    public void Request() => Launch(ApiPaths.BOX_REFRESH_LIST, Me);
}
