namespace Yorunami.Engine;

/// <summary>
/// What the desktop is to tell the player in a while. Who has the program before them when the time comes is told nothing.
/// </summary>
internal sealed class Notices : HostService
{
    private readonly Dictionary<int, (double Due, string Text)> waiting = [];

    public Notices() => RunIn(FramePhase.Housekeeping, ShowDue);

    /// <summary>Takes the place of the one that waits under that id.</summary>
    public void Add(int id, string text, int inSeconds) => waiting[id] = (Clock.RealTime + inSeconds, text);

    public void Remove(int id) => waiting.Remove(id);

    private void ShowDue()
    {
        foreach (var (id, (due, text)) in waiting)
        {
            if (due > Clock.RealTime) continue;
            waiting.Remove(id);
            var desktop = Host.Service<Desktop>();
            if (!desktop.IsInFront) desktop.ShowNotice(id, text);
        }
    }
}
