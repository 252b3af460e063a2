/*
 * Asks the server to check a player name, without the new-day check.
 */
namespace Yorunami.Client;

public sealed class CheckUserNameApi : ServiceAPI
{
    public void Request(string name)
    {
        checkNewDay = false;
        Launch(ApiPaths.PLAYER_CHECK_USER_NAME, ("name", name));
    }
}
