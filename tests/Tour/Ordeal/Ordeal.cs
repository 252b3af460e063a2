using Yorunami.Server;

namespace Yorunami.Tour;

/// <summary>
/// Two players in a lively city, sitting after sitting, while lines fail, programs are killed, files rot, clocks err and
/// the calendar turns. All chance comes from the seed and all time from the frames, so the same seed plays the same again.
/// </summary>
public sealed class Ordeal(int seed) : IDisposable
{
    // Both games have ended when it is weighed. What still comes to it is what .NET keeps of each class that it meets, and the
    // tables of the clients through which townspeople play PVP.
    private const long MostGrowth = 25_000_000;

    private readonly Random random = new(seed);
    private readonly TestServer server = new(townspeople: Townspeople.Lively, extras: typeof(Ledger));
    private readonly List<PlayersDevice> devices = [];
    private readonly List<long> heap = [];
    private TimeSpan played;

    /// <summary>A line for each thing that was done, or done to the players.</summary>
    public List<string> Chronicle { get; } = [];

    public string Summary => FormattableString.Invariant(
        $"seed {seed}: {played.TotalHours:0.00} hours in {heap.Count} sittings; ")
        + string.Join(", ", Chronicle.CountBy(line => line.Split(':')[0].Trim())
            .OrderBy(kind => kind.Key).Select(kind => $"{kind.Value} {kind.Key}"))
        + $"; heap {heap[0] >> 20} to {heap[^1] >> 20} MB";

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

    // So that each has news of the other, and of townspeople, from the first minute.
    private void Acquaint()
    {
        var players = devices.ConvertAll(device => server.Get<PlayerStore>().Get(device.Account.PlayerId));
        var guilds = server.Get<Guilds>();
        server.Get<Friendships>().Befriend(players[0].Id, players[1].Id);
        var guild = random.Next(2) == 0
            ? guilds.FindByName("夜ふかし番組部")!
            : guilds.Found(players[0], "ためし部", Clubs.OpenCharter);
        foreach (var player in players.Where(player => guilds.GuildIdOf(player.Id) == 0)) guilds.Join(player, guild.Id);
    }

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

    // Mostly to a few minutes before something turns, so that it turns under the players' hands; to a month's end less often,
    // since the town lives through all that time.
    private void PassTime()
    {
        var periods = Enum.GetValues<Period>();
        var period = periods[Math.Min(random.Next(periods.Length), random.Next(periods.Length))];
        var end = GameCalendar.EndOf(period, server.Now.ToUnixTimeMilliseconds());
        var eve = DateTimeOffset.FromUnixTimeMilliseconds(end).AddSeconds(-random.Next(60, 400));
        server.Now = random.Next(3) > 0 && eve > server.Now ? eve : server.Now.AddMinutes(random.Next(600));
        Chronicle.Add($"leaps: to {GameCalendar.Local(server.Now.ToUnixTimeMilliseconds()):ddd yyyy-MM-dd HH:mm:ss}");
    }

    private void WeighHeap()
    {
        heap.Add(GC.GetTotalMemory(forceFullCollection: true));
        if (heap.Count > 3 && heap[^1] - heap.Take(3).Max() > MostGrowth)
            throw new InvalidOperationException($"The heap grows, in MB: {string.Join(' ', heap.Select(bytes => bytes >> 20))}");
    }
}
