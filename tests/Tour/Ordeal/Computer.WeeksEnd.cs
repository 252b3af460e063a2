using Yorunami.Server;

namespace Yorunami.Tour;

// The night in which a week ends. Its rewards must be mailed once, although the server is off or the disk is full, and the clock
// may be lost as well.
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
        var earned = FactsOf(RewardsAhead);
        var arenaWeek = ArenaWeek.NumberOf(Now);
        var raidWeek = RaidWeek.NumberOf(Now);

        var isOff = random.Next(2) == 0;
        var isClockLost = random.Next(2) == 0;
        if (isOff) server.Kill();
        else server.LeaveRoom(random.Next(1, 16));
        if (isClockLost)
        {
            server.Now = EmptyBattery;
            server.Start();
            LookIn();
        }

        server.Now = end.AddHours(random.Next(7, 48));
        server.Start();
        server.LeaveRoom();
        server.Advance(TimeSpan.FromMinutes(1));
        var what = $"A week's end with {(isOff ? "the server off" : "a full disk")}{(isClockLost ? " and a lost clock" : "")}";
        var paid = FactsOf(Paid);
        Demand(earned, paid, what);

        // Another start may not pay a second time.
        server.Restart();
        LookIn();
        if (!paid.SequenceEqual(FactsOf(Paid))) throw new InvalidOperationException($"{what} was paid for twice");
        if (FaultOf(server) is { } fault) throw new InvalidOperationException(fault);
        chronicle.Add($"weeks' ends missed: {what}, all paid once");

        List<string> Paid(int id) => server.Read(id, player => (List<string>)
        [
            .. player.StateOf<ArenaWeekRecord>(arenaWeek).Mailed.Select(_ => ArenasReward),
            .. player.StateOf<RaidClaims>(raidWeek).Mailed.Select(_ => RaidsReward),
        ]);
    }

    // The rewards that a player is to get at the week's end.
    private List<string> RewardsAhead(int id) => server.Do(() =>
    {
        List<string> rewards = [ArenasReward];

        // A raid pays those whose guild stands in its ranking, and still exists at the end.
        var guild = server.Get<Guilds>().GuildOf(id);
        if (guild is null or { IsDisbanding: true }) return rewards;

        if (server.Get<RaidScores>().GuildScoreOf(guild.Id) is not null) rewards.Add(RaidsReward);
        return rewards;
    });
}
