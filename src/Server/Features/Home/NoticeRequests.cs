namespace Yorunami.Server;

internal sealed class NoticeRequests(HomeTables tables) : Feature
{
    public override void AddRoutes(Routes routes) =>
        routes.Add(ApiPaths.MYPAGE_INFO_MSG, call => call.Answer["webViewIds"] = string.Join(',', tables.NoticeIds));
}
