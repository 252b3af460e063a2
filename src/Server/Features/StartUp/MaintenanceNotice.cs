namespace Yorunami.Server;

/// <summary>
/// Tells each client at its login when maintenance begins. The client may have looked that up before maintenance was announced,
/// or may have lost its connection when it was.
/// </summary>
internal sealed class MaintenanceNotice(WebSite web, Pushes pushes) : Feature
{
    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        if (web.Maintenance.ClosesAt(call.Now) is { } closesAt)
            pushes.Send(call.PlayerId, Push.Maintenance(closesAt, news: null));
    }
}
