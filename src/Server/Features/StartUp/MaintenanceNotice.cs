namespace Yorunami.Server;

/// <summary>
/// Tells of maintenance whoever logs in: they may have come to the title before it was announced, or have lost their line just then.
/// </summary>
internal sealed class MaintenanceNotice(WebSite web, Pushes pushes) : Feature
{
    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        if (web.Maintenance.Concerns(call.PlayerId, call.Now)) pushes.Send(call.PlayerId, Push.MaintenanceAhead(web.Maintenance));
    }
}
