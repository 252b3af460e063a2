/*
 * Sends a push token for the player, without reading the reply itself.
 */
namespace Yorunami.Client;

public sealed class SetIosPushTokenAPI : ServiceAPI
{
    public void Request(string token) => Launch(ApiPaths.SET_IOS_PUSH_TOKEN, Me, ("token", token));
}
