namespace Yorunami.Server;

/// <summary>
/// Sends the home screen's banners of the present game day: at login, and after each draw, because one
/// advertises the gacha for beginners.
/// </summary>
internal sealed class Banners(HomeTables tables, GameClock clock) : Feature
{
    public override void AddSections(Sections sections) => sections
        .AddList("advertisementList", player => tables.Banners.Where(banner => banner.IsShown(player, clock.Now)), Describe)
        .WhenChanged<GachaRecord>();

    private JsonObject Describe(Banner banner) => new()
    {
        ["id"] = banner.Id,
        ["name"] = banner.Name,
        ["description"] = banner.Description,
        ["imageResourceName"] = banner.Picture,
        ["orderNo"] = banner.Id,
        ["startTime"] = GameCalendar.StartOf(Period.GameDay, clock.Now),
        ["endTime"] = GameCalendar.EndOf(Period.GameDay, clock.Now),
        ["pageJumpType"] = banner.ScreenKind,
        ["additionalResources"] = banner.Target,
        ["isEffective"] = 1,
        ["isDisplayPopup"] = 0,
        ["platform"] = 0,
    };
}
