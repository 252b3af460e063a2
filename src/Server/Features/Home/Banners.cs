namespace Yorunami.Server;

/// <summary>The home screen's banners of the game day. They go out with the login: the client builds its carousel once.</summary>
internal sealed class Banners(HomeTables tables) : Feature
{
    public override void OnLogin(Call call, bool isFirstOfDay) => call.Update["advertisementList"] =
        tables.Banners.Where(banner => banner.IsShown(call.Player, call.Now)).ToJsonArray(banner => Describe(banner, call.Now));

    private static JsonObject Describe(Banner banner, long now) => new()
    {
        ["id"] = banner.Id,
        ["name"] = banner.Name,
        ["description"] = banner.Description,
        ["imageResourceName"] = banner.Picture,
        ["orderNo"] = banner.Id,
        ["startTime"] = GameCalendar.StartOf(Period.GameDay, now),
        ["endTime"] = GameCalendar.EndOf(Period.GameDay, now),
        ["pageJumpType"] = banner.Jump,
        ["additionalResources"] = banner.Target,
        ["isEffective"] = 1,
        ["isDisplayPopup"] = 0,
        ["platform"] = 0,
    };
}
