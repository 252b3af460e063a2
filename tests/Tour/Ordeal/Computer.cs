using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.Tour;

/// <summary>
/// The machine on which the server and both games run. Between two sittings things go wrong on it: its clock errs, its disk
/// spoils the store or an order, or another server answers. None of this may cost the players anything.
/// </summary>
internal sealed partial class Computer(TestServer server, List<PlayersDevice> devices, Random random, List<string> chronicle)
{
    private static readonly TimeSpan[] ClockErrors =
        [TimeSpan.FromHours(1), TimeSpan.FromHours(9), TimeSpan.FromDays(1), TimeSpan.FromDays(30)];

    private static readonly DateTimeOffset EmptyBattery = new(2020, 1, 1, 0, 0, 0, TimeSpan.Zero);

    // Words of the errors that the ordeal itself brings about on the server.
    private static readonly string[] Excused = [Wanderer.LateCommand, "disk is full"];

    private bool hasCopy;

    /// <summary>Chooses by chance how far the clock is wrong, ahead or behind.</summary>
    public static TimeSpan ClockError(Random random) =>
        random.GetItems(ClockErrors, 1)[0] * (random.Next(2) == 0 ? 1 : -1);

    /// <summary>The first error that the server has logged, beyond those that the ordeal itself brings about.</summary>
    public static string? FaultOf(TestServer server) =>
        server.Log.Errors.FirstOrDefault(error => !Excused.Any(error.Contains));

    /// <summary>Has two of the mishaps happen, chosen by chance, and fails if they have cost a player anything.</summary>
    public void Suffer()
    {
        devices.ForEach(device => device.Orders.DemandProgress(server));

        // Before the game's first day no clock can be right.
        var firstDay = DateTimeOffset.FromUnixTimeMilliseconds(GameCalendar.FirstDay);
        if (server.Now < firstDay) server.Now = firstDay;
        if (!hasCopy || random.Next(3) == 0) KeepCopy();
        Action[] mishaps = [MissetClock, MissWeeksEnd, SpoilStore, LeaveOrder, MeetAnotherServer, MoveOut];
        random.Shuffle(mishaps);
        Array.ForEach(mishaps[..2], mishap => mishap());
    }

    private static string Hours(TimeSpan time) => FormattableString.Invariant($"{time.TotalHours:+0;-0} hours");

    private PlayersDevice AnyDevice() => devices[random.Next(devices.Count)];

    // Sets the clock wrong, and some time later right again.
    private void MissetClock()
    {
        var error = random.Next(4) == 0 ? EmptyBattery - server.Now : ClockError(random);
        if (random.Next(2) == 0) Season.ComeNearATurn(server, random, error);
        var season = new Season(server);
        var tomorrow = server.Now.AddDays(1).ToUnixTimeMilliseconds();
        LookIn();
        devices.ForEach(device => season.Earn(device.Account.PlayerId));
        var before = Everything();
        TurnClock(error);

        // The server settles much only when a player logs in, so they do while the clock is wrong.
        LookIn();
        server.Now += TimeSpan.FromMinutes(random.Next(60));
        TurnClock(-error);
        Demand(before, Everything(), $"A clock that was wrong by {Hours(error)}");
        chronicle.Add($"wrong clocks: {Hours(error)} until it was right again, nothing lost");

        List<string> Everything() => [.. Possessions(), .. MailsBeyond(tomorrow), .. FactsOf(season.GainsOf)];
    }

    // Logs each player in, and out again.
    private void LookIn()
    {
        foreach (var device in devices)
        {
            using var client = new BareClient(server);
            client.LogIn(device.Account.PlayerId, device.Account.Code);
        }
    }

    private void TurnClock(TimeSpan by)
    {
        var isOff = random.Next(2) == 0;
        if (isOff) server.Kill();
        server.Now += by;
        server.Start();
    }

    // Damages the server's store, which must come back from its newest copy.
    private void SpoilStore()
    {
        // The newest copy may be of just now, of an earlier sitting, or of the last sale, after which the server makes one.
        var harm = random.GetItems(Enum.GetValues<StoreHarm>(), 1)[0];
        List<string> kept = [.. CopiedPossessions(), .. Orders()];
        server.Damage(harm);
        server.Start();
        Demand(kept, [.. Possessions(), .. Orders()], $"A store that was {harm}");
        chronicle.Add($"stores spoilt: {harm}, all brought back that there was at {server.RescuedTo:yyyy-MM-dd HH:mm}");
    }

    private void KeepCopy()
    {
        server.KeepCopy();
        hasCopy = true;
        Demand(Possessions(), CopiedPossessions(), "A copy of the store");
    }

    private void LeaveOrder()
    {
        var device = AnyDevice();
        chronicle.Add($"open orders: {device.Orders.Leave(server, device.Account, random, isSound: random.Next(3) > 0)}");
    }

    private void MoveOut() => chronicle.Add(AnyDevice().MoveOut(server, random));

    private void MeetAnotherServer()
    {
        var device = devices[0];
        using var other = new TestServer { Now = server.Now };
        device.Installation.Server = other;
        device.Installation.Play(game => new Wanderer(game, device.Account, device.DamagedFiles, random.Next()).KnockInVain());
        device.Installation.Server = server;
        chronicle.Add("other data folders: their server doesn't know the player, whose account stays");
    }

    // Fails if any of the facts before a mishap no longer holds.
    // what: The mishap, to begin the message with.
    private static void Demand(List<string> before, List<string> now, string what)
    {
        if (before.Except(now).ToList() is [_, ..] lost)
            throw new InvalidOperationException($"{what} has cost: {string.Join("; ", lost.Take(5))}");
    }

    // What the players have, except for the money in their purses, which the Ledger checks.
    private List<string> Possessions() => FactsOf(id => Agreement.Stored(server, id).Skip(1));

    // What the players have in the newest copy of the store, except for the money in their purses.
    private List<string> CopiedPossessions() => FactsOf(id => server.ReadCopy(id, Agreement.Stored).Skip(1));

    private List<string> Orders() =>
        server.Do(() => server.Get<Database>().Rows<string>("SELECT 'the order ' || id FROM orders"));

    // The players' mails that lapse only after this time.
    private List<string> MailsBeyond(long time) => FactsOf(id => server.Read(id, player => player.State<MailBox>().Mails
        .Where(mail => mail.Lapses > time).Select(mail => $"mail {mail.Id}, {mail.Gift}").ToList()));

    // The facts about every player, each with the player's id in front.
    // ask: Gives the facts about the player with this id.
    private List<string> FactsOf(Func<int, IEnumerable<string>> ask) =>
        [.. devices.Select(device => device.Account.PlayerId).SelectMany(ask, (id, fact) => $"{id} has {fact}")];
}
