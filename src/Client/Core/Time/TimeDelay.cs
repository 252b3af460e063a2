namespace Yorunami.Client;

/// <summary>One-shot timers, at most one for each callback.</summary>
public sealed class TimeDelay : Component
{
    private readonly List<TimeDelayEntry> _list = [];
    private long added;

    public static TimeDelay inst { get; private set; } = null!;

    // After the network pump and before all other frame work.
    protected override int Order => -100;

    /// <summary>A callback that is already waiting keeps its time: remove it first to set it anew.</summary>
    public void Add(Action call, float seconds, bool isRunTime)
    {
        if (IndexOf(call) >= 0) Log.Warning("same key");
        else _list.Add(new TimeDelayEntry(call, Now(isRunTime) + seconds, isRunTime, added++));
    }

    public void AddTimeScale(Action call, float seconds) => Add(call, seconds, isRunTime: false);

    /// <summary>Sets a timer on real time, in place of the one that its callback may have.</summary>
    public void Restart(Action call, float seconds)
    {
        Remove(call);
        Add(call, seconds, isRunTime: true);
    }

    public void Remove(Action call)
    {
        if (IndexOf(call) is >= 0 and var index) _list.RemoveAt(index);
    }

    public void Dispose() => _list.Clear();

    protected override void OnCreated() => inst = this;

    // Youngest first. Callbacks may add and remove timers, so the cursor is an entry's number, not its place.
    protected override void OnFrame()
    {
        var cursor = added;
        for (var i = _list.Count - 1; i >= 0; i = Math.Min(i, _list.Count) - 1)
        {
            var entry = _list[i];
            if (entry.number >= cursor) continue;
            cursor = entry.number;
            if (entry.endTime > Now(entry.isRunTime)) continue;
            _list.RemoveAt(i);
            entry.call();
        }
    }

    private static double Now(bool isRunTime) => isRunTime ? Clock.RealTime : Clock.Time;

    private int IndexOf(Action call) => _list.FindIndex(entry => entry.call == call);

    private readonly record struct TimeDelayEntry(Action call, double endTime, bool isRunTime, long number);
}
