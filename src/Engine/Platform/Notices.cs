namespace Yorunami.Engine;

/// <summary>
/// Notices that the desktop shows later. A notice is dropped if the player is using the program when it is due.
/// </summary>
internal sealed class Notices : HostService
{
    private readonly Dictionary<int, (double Due, string Text)> waiting = [];

    public Notices() => RunIn(FramePhase.Housekeeping, ShowDue);

    public void Add(int id, string text, int inSeconds) => waiting[id] = (Clock.RealTime + inSeconds, text);

    public void Remove(int id) => waiting.Remove(id);

    private void ShowDue()
    {
        foreach (var (id, (due, text)) in waiting)
        {
            if (due > Clock.RealTime) continue;

            // Unlike a list, a dictionary allows this within a loop over it.
            waiting.Remove(id);
            var desktop = Host.Service<Desktop>();
            if (!desktop.IsInFront) desktop.ShowNotice(id, text);
        }
    }
}
