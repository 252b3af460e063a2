/*
 * Serves the notices' ids as one comma-separated string, and announces the notices at login.
 */
namespace Yorunami.Server;

internal sealed class NoticeRequests(HomeTables tables, Greetings greetings) : Feature
{
    public override void AddRoutes(Routes routes) =>
        routes.Add(ApiPaths.MYPAGE_INFO_MSG, call => call.Answer["webViewIds"] = string.Join(',', tables.NoticeIds));

    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        // Later logins on the same day announce nothing.
        if (isFirstOfDay) greetings.Announce(call.Player, Greeting.Notices);
    }
}
