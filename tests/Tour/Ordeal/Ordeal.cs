using Yorunami.Server;

namespace Yorunami.Tour;

/// <summary>
/// Two players in a lively city, sitting after sitting, while lines fail, programs are killed, files rot, clocks err and
/// the calendar turns. All chance comes from the seed and all time from the frames, so the same seed plays the same again.
/// </summary>
public sealed class Ordeal(int seed) : IDisposable
{
    // How many bytes the heap may gain. Both games have ended when it is weighed, but .NET keeps something of each class that it
    // has met, and townspeople's PVP clients keep their tables.
    private const long MostGrowth = 25_000_000;

    private readonly Random random = new(seed);
    private readonly TestServer server = new(townspeople: Townspeople.Lively, extras: typeof(Ledger));
    private readonly List<PlayersDevice> devices = [];

    // The heap's size after each sitting, in bytes.
    private readonly List<long> heap = [];

    private TimeSpan played;

    /// <summary>
    /// A line for each thing that the players have done or suffered. What stands before its colon is the kind of thing.
    /// </summary>
    public List<string> Chronicle { get; } = [];

    /// <summary>One line with the ordeal's length, how often each kind of thing has happened, and the heap's size.</summary>
    public string Summary
    {
        get
        {
            var length = FormattableString.Invariant($"{played.TotalHours:0.00} hours in {heap.Count} sittings");
            var kinds = Chronicle.CountBy(line => line.Split(':')[0].Trim()).OrderBy(kind => kind.Key);
            var events = string.Join(", ", kinds.Select(kind => $"{kind.Value} {kind.Key}"));
            return $"seed {seed}: {length}; {events}; heap {heap[0] >> 20} to {heap[^1] >> 20} MB";
        }
    }

    /// <summary>Plays sitting after sitting for so much simulated time.</summary>
    /// <exception cref="InvalidOperationException">Something that must always be true was not.</exception>
    public void Play(TimeSpan time)
    {
        server.Now += TimeSpan.FromHours(random.Next(24 * 28));
        devices.AddRange(Enumerable.Range(0, 2).Select(number => new PlayersDevice(server, number == 0 ? "ハルト" : "ユウキ")));
        server.Do(Acquaint);
        var computer = new Computer(server, devices, random, Chronicle);
        while (played < time)
        {
            Sit(Math.Min((time - played).TotalSeconds, random.Next(120, 900)));
            WeighHeap();
            computer.Suffer();
            PassTime();
            foreach (var device in devices.Where(_ => random.Next(4) == 0))
                Chronicle.Add($"damaged files: {device.Damage(random)}");
        }
    }

    public void Dispose()
    {
        devices.ForEach(device => device.Dispose());
        server.Dispose();
    }

    // Makes the two players friends and puts them into one guild, so that each has news of the other from the first minute.
    private void Acquaint()
    {
        var players = devices.ConvertAll(device => server.Get<PlayerStore>().Get(device.Account.PlayerId));
        var guilds = server.Get<Guilds>();
        server.Get<Friendships>().Befriend(players[0].Id, players[1].Id);
        var guild = random.Next(2) == 0
            ? guilds.FindByName("夜ふかし番組部")!
            : guilds.Create(players[0], "ためし部", Clubs.OpenCharter);
        foreach (var player in players.Where(player => guilds.GuildIdOf(player.Id) == 0)) guilds.Join(player, guild.Id);
    }

    // Lets both players play for a while, and then kills their programs.
    private void Sit(double seconds)
    {
        devices[0].Installation.Play(game =>
        {
            new Sitting(game, devices, random, Chronicle).Play(seconds, isFirst: heap is []);
            played += TimeSpan.FromSeconds(Clock.RealTime);
            devices.ForEach(device => device.Freeze());
        });
        devices.ForEach(device => device.Thaw());
        Chronicle.Add("client kills: both");
        server.Start();
    }

    // Moves the server's clock on until the next sitting: mostly to a few minutes before a day, week or month ends, so that it
    // ends while the players play.
    private void PassTime()
    {
        // The lower of two throws: the months come last, and are rarer because the town lives through all that time.
        var periods = Enum.GetValues<Period>();
        var period = periods[Math.Min(random.Next(periods.Length), random.Next(periods.Length))];
        var end = GameCalendar.EndOf(period, server.Now.ToUnixTimeMilliseconds());
        var eve = DateTimeOffset.FromUnixTimeMilliseconds(end).AddSeconds(-random.Next(60, 400));
        var leapsToEve = random.Next(3) > 0 && eve > server.Now;
        server.Now = leapsToEve ? eve : server.Now.AddMinutes(random.Next(600));
        Chronicle.Add($"leaps: to {GameCalendar.Local(server.Now.ToUnixTimeMilliseconds()):ddd yyyy-MM-dd HH:mm:ss}");
    }

    private void WeighHeap()
    {
        heap.Add(GC.GetTotalMemory(forceFullCollection: true));

        // Only what comes on top of the first three sittings counts.
        if (heap.Count > 3 && heap[^1] - heap.Take(3).Max() > MostGrowth)
            throw new InvalidOperationException($"The heap grows, in MB: {string.Join(' ', heap.Select(bytes => bytes >> 20))}");
    }
}
