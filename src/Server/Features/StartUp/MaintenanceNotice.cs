namespace Yorunami.Server;

/// <summary>
/// Tells each game that logs in when maintenance begins. The game may have come to the title before maintenance was announced, or
/// may have lost its line just then.
/// </summary>
internal sealed class MaintenanceNotice(WebSite web, Pushes pushes) : Feature
{
    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        if (web.Maintenance.ClosesAt(call.Now) is { } closesAt)
            pushes.Send(call.PlayerId, Push.Maintenance(closesAt, news: null));
    }
}
