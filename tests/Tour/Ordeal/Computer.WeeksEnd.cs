using Yorunami.Server;

namespace Yorunami.Tour;

// A Sunday evening and the night behind it: the server is off, or its disk nearly full, and the clock may be lost at first. What
// the week has earned is mailed all the same, and once.
internal sealed partial class Computer
{
    private const string ArenasReward = "the arena's reward", RaidsReward = "the raid's reward";

    private long Now => server.Now.ToUnixTimeMilliseconds();

    private void MissWeeksEnd()
    {
        var end = DateTimeOffset.FromUnixTimeMilliseconds(GameCalendar.EndOf(Period.ArenaWeek, Now));
        server.Now = end.AddHours(-2);
        LookIn();
        devices.ForEach(device => new Season(server).Earn(device.Account.PlayerId));
        var (earned, week, raidWeek) = (FactsOf(RewardsAhead), ArenaWeek.NumberOf(Now), RaidWeek.NumberOf(Now));
        var (isOff, isLost) = (random.Next(2) == 0, random.Next(2) == 0);
        if (isOff) server.Kill();
        else server.LeaveRoom(random.Next(1, 16));
        if (isLost)
        {
            server.Now = EmptyBattery;
            server.Start();
            LookIn();
        }

        server.Now = end.AddHours(random.Next(7, 48));
        server.Start();
        server.LeaveRoom();
        server.Advance(TimeSpan.FromMinutes(1));
        var what = $"A week's end with {(isOff ? "the server off" : "a full disk")}{(isLost ? " and a lost clock" : "")}";
        var paid = FactsOf(Paid);
        Demand(earned, paid, what);
        server.Restart();
        LookIn();
        if (!paid.SequenceEqual(FactsOf(Paid))) throw new InvalidOperationException($"{what} was paid for twice");
        if (FaultOf(server) is { } fault) throw new InvalidOperationException(fault);
        chronicle.Add($"weeks' ends missed: {what}, all paid once");

        List<string> Paid(int id) => server.Read(id, player => (List<string>)
        [
            .. player.StateOf<ArenaWeekRecord>(week).Mailed.Select(_ => ArenasReward),
            .. player.StateOf<RaidClaims>(raidWeek).Mailed.Select(_ => RaidsReward),
        ]);
    }

    // A raid pays those whose guild stands in its ranking, and still stands at the end.
    private List<string> RewardsAhead(int id) => server.Do(() =>
        server.Get<Guilds>().GuildOf(id) is { IsDisbanding: false } guild && server.Get<RaidScores>().StandingOf(guild.Id) is not null
            ? (List<string>)[ArenasReward, RaidsReward]
            : [ArenasReward]);
}
