namespace Yorunami.Client;

/// <summary>One-shot timers, at most one for each callback.</summary>
public sealed class TimeDelay : Component
{
    private static readonly Func<double> GameTime = () => Clock.Time, RealTime = () => Clock.RealTime;
    private static readonly Func<double> ServerTime = () => GlobalManager.GetInstance().NowTotaMilillisecond;
    private static readonly PerHost<TimeDelay> Latest = new();

    private readonly List<TimeDelayEntry> _list = [];
    private long added;

    public static TimeDelay inst => Latest.Value;

    // After the network pump and before all other frame work.
    protected override int Order => -100;

    /// <summary>A callback that is already waiting keeps its time: remove it first to set it anew.</summary>
    public void Add(Action call, float seconds, bool isRunTime)
    {
        var clock = isRunTime ? RealTime : GameTime;
        Add(call, clock() + seconds, clock);
    }

    public void AddTimeScale(Action call, float seconds) => Add(call, seconds, isRunTime: false);

    /// <summary>Sets a timer on real time, in place of the one that its callback may have.</summary>
    public void Restart(Action call, float seconds)
    {
        Remove(call);
        Add(call, seconds, isRunTime: true);
    }

    /// <summary>The same for a moment of the server's time, in milliseconds: the other clocks stand while the device sleeps.</summary>
    public void RestartAt(Action call, long time)
    {
        Remove(call);
        Add(call, time, ServerTime);
    }

    public void Remove(Action call)
    {
        if (IndexOf(call) is >= 0 and var index) _list.RemoveAt(index);
    }

    public void Dispose() => _list.Clear();

    protected override void OnCreated() => Latest.Value = this;

    // Youngest first. Callbacks may add and remove timers, so the cursor is an entry's number, not its place.
    protected override void OnFrame()
    {
        var cursor = added;
        for (var i = _list.Count - 1; i >= 0; i = Math.Min(i, _list.Count) - 1)
        {
            var entry = _list[i];
            if (entry.number >= cursor) continue;
            cursor = entry.number;
            if (entry.endTime > entry.clock()) continue;
            _list.RemoveAt(i);
            entry.call();
        }
    }

    private void Add(Action call, double endTime, Func<double> clock)
    {
        if (IndexOf(call) >= 0) Log.Warning("same key");
        else _list.Add(new TimeDelayEntry(call, endTime, clock, added++));
    }

    private int IndexOf(Action call) => _list.FindIndex(entry => entry.call == call);

    private readonly record struct TimeDelayEntry(Action call, double endTime, Func<double> clock, long number);
}
