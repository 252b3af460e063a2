namespace Yorunami.Client;

/// <summary>Calls callbacks after some time. A callback has at most one timer, and is called once.</summary>
public sealed class TimeDelay : Component
{
    private static readonly Func<double> GameTime = () => Clock.Time, RealTime = () => Clock.RealTime;
    private static readonly Func<double> ServerMilliseconds = () => GlobalManager.GetInstance().NowTotaMilillisecond;
    private static readonly PerHost<TimeDelay> Latest = new();

    private readonly List<TimeDelayEntry> _list = [];

    // A copy of the list for the loop over it, since callbacks set and remove timers. It is kept, so that no frame allocates one.
    private readonly List<TimeDelayEntry> checking = [];

    public static TimeDelay inst => Latest.Value;

    // In each frame, the timers come after the messages from the server, and before everything else.
    protected override int Order => -100;

    /// <summary>
    /// Sets a timer. If the callback has a timer already, that timer stays as it is. <see cref="Restart"/> replaces it.
    /// </summary>
    /// <param name="isRunTime">
    /// Whether the timer follows the real time. Otherwise it follows the game's own time, which can be slowed down.
    /// </param>
    public void Add(Action call, float seconds, bool isRunTime)
    {
        var clock = isRunTime ? RealTime : GameTime;
        Add(call, clock() + seconds, clock);
    }

    public void AddTimeScale(Action call, float seconds) => Add(call, seconds, isRunTime: false);

    public void Restart(Action call, float seconds)
    {
        Remove(call);
        Add(call, seconds, isRunTime: true);
    }

    /// <summary>Sets a timer for a moment of the server's time, which goes on even while the device sleeps.</summary>
    /// <param name="time">The moment, in milliseconds.</param>
    public void RestartAt(Action call, long time)
    {
        Remove(call);
        Add(call, time, ServerMilliseconds);
    }

    public void Remove(Action call)
    {
        var index = IndexOf(call);
        if (index >= 0) _list.RemoveAt(index);
    }

    public void Dispose() => _list.Clear();

    protected override void OnCreated() => Latest.Value = this;

    protected override void OnFrame()
    {
        checking.Clear();
        checking.AddRange(_list);
        checking.Reverse();
        foreach (var entry in checking)
        {
            if (!entry.IsDue) continue;

            // The callback of another timer may have removed this one.
            var isStillSet = _list.Remove(entry);
            if (isStillSet) entry.call();
        }
    }

    private void Add(Action call, double endTime, Func<double> clock)
    {
        if (IndexOf(call) >= 0) Log.Warning("same key");
        else _list.Add(new TimeDelayEntry(call, endTime, clock));
    }

    private int IndexOf(Action call) => _list.FindIndex(entry => entry.call == call);

    // The end time is in the unit of the clock: seconds or, for the server's time, milliseconds.
    private sealed class TimeDelayEntry(Action call, double endTime, Func<double> clock)
    {
        public readonly Action call = call;

        public bool IsDue => clock() >= endTime;
    }
}
