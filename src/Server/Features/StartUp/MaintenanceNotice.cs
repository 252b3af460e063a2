namespace Yorunami.Server;

/// <summary>
/// Tells each client at its login when maintenance begins. A client that wasn't connected when the maintenance was announced
/// would otherwise not know it.
/// </summary>
internal sealed class MaintenanceNotice(WebSite web, Pushes pushes) : Feature
{
    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        if (web.Maintenance.ClosesAt(call.Now) is { } closesAt)
            pushes.Send(call.PlayerId, Push.Maintenance(closesAt, news: null));
    }
}
