/*
 * Runs raids on a test server whose clock the tests move by hand, and checks what guild members
 * without a client do to a boss. The constructor puts the player into their guild; Call then finds
 * a boss with chosen hit points and summons the members, and Boss reads its state back once time
 * has passed. The town is still at first; some tests open a lively one instead.
 */
using System.Text.RegularExpressions;

namespace Yorunami.Server.Tests;

/// <summary>What the townspeople of the player's guild do in a raid.</summary>
public sealed class RaidMateTests : ServerTest
{
    // The types of the pushes that tell of a mate's call, and of a boss that is beaten.
    private const int Called = 20, Calmed = 21;

    private readonly int guild;

    public RaidMateTests() : base(Townspeople.Still)
    {
        guild = Server.Do(() => Server.Get<Guilds>().FindByName(RaidNights.OwnGuild)!.Id);
        Change(player =>
        {
            player.Rank = 10;
            Server.Get<Guilds>().Join(player, guild);
        });
    }

    private Bosses Bosses => Server.Get<Bosses>();

    [Fact]
    public void MatesLeaveTheLastBlowToAPersonForFiveMinutes()
    {
        var id = Call(hp: 1000);
        Server.Advance(TimeSpan.FromMinutes(2));
        var spared = Boss(id);
        var teamLevel = Server.Do(() => Server.Get<Cards>().Get(Sora.PlayerId).TeamLevel);
        Assert.Equal((150 * teamLevel, false), (spared.Hp, spared.IsCalmed));

        // A millisecond before the sparing ends, nothing in the boss's record may have changed.
        // Two minutes later a mate has struck: the killer's id lies below that of the first
        // person.
        Server.Now = DateTimeOffset.FromUnixTimeMilliseconds(spared.SparedUntil - 1);
        Assert.Equal(spared, Boss(id));
        Server.Advance(TimeSpan.FromMinutes(2.1));
        Assert.InRange(Boss(id).Killer, 1, Player.FirstPersonId - 1);
        Assert.Contains(Sora.TakePushes(), push => (int)push["type"]! == Calmed);
    }

    [Fact]
    public void TheyNeverFinishABossThatAPersonIsFighting()
    {
        var id = Call(hp: 1000);
        // Puts the end of the sparing far into the past, so that only the fight begun next holds
        // the mates back. They strike on, but leave one hit point.
        Server.Do(() => Bosses.Store(Bosses.Find(id)! with { SparedUntil = 1 }));
        Sora.Ask(ApiPaths.RaidEventFight, new { foundRecordId = id });
        Server.Advance(TimeSpan.FromMinutes(4));
        Assert.Equal(1, Boss(id).Hp);

        var victory = Sora.Ask(ApiPaths.RaidVictory, new { foundRecordId = id, damageAmount = 1000 });
        Assert.True((int)victory.Answer["result"]!["societyPt"]! > 0);
    }

    [Fact]
    public void EachAwakeMateFightsThreeTimesAtMost()
    {
        var id = Call(hp: 50_000_000);
        Server.Now += TimeSpan.FromMinutes(59);

        var awake = Server.Do(() => Server.Get<RaidMates>().AwakeIn(guild));
        Assert.NotEmpty(awake);
        Assert.All(awake, mate =>
        {
            var contribution = Server.Do(() => Bosses.ContributionOf(Bosses.Find(id)!, mate.Id));
            Assert.Equal(3, contribution.Reported);
            // Each fight does 225 to 375 damage per level, so a mate of level 10 ends between
            // 6,750 and 11,250.
            Assert.InRange(contribution.Damage, 3 * 225 * mate.Level, 3 * 375 * mate.Level);
        });
    }

    [Fact]
    public void InALivelyTownAMateCallsWithinEightMinutesOfALogin()
    {
        Server.OpenTown(Townspeople.Lively);
        LogInAgain();
        // Clears the bosses there are by now, so that a mate has to find a new one before calling.
        Server.Do(() => Server.Get<Database>().Execute("DELETE FROM bosses"));
        Server.Advance(TimeSpan.FromMinutes(8));
        Assert.Contains(Sora.TakePushes(), push => (int)push["type"]! == Called);
    }

    [Fact]
    public void EveryTurnOfARaidIsRemarkedOnInTheGuildsChat()
    {
        Server.OpenTown(Townspeople.Lively);
        LogInAgain();
        Call(hp: 50_000_000);
        // Outlasts the first boss's hour, so that it leaves unbeaten; the second is weak enough to
        // be calmed.
        Server.Advance(TimeSpan.FromMinutes(61));
        Call(hp: 1000);
        Server.Advance(TimeSpan.FromMinutes(30));

        var said = Sora.TakePushes().Select(push => $"{push["content"]}").ToList();
        var heard = Server.Get<TownTables>().Talk[TalkKind.Raid].Where(row => WasSaid(row.Text));
        // The order is that of the table's rows, not that in which the lines were said.
        Assert.Equal(["call", "coming", "nearly", "calmed", "gone", "fever"], heard.Select(row => row.Topic).Distinct());

        // A line of the table may have gaps, such as "{name}", that anything can fill.
        bool WasSaid(string text)
        {
            // A gap must be filled with text free of braces, so a line sent with "{name}" still in
            // it does not match.
            var pattern = $"^{Regex.Replace(text, "{.*?}", "[^{}]+")}$";
            return said.Exists(line => Regex.IsMatch(line, pattern));
        }
    }

    [Fact]
    public void AWeekOfTheirOwnGivesMostGuildsAPlace()
    {
        Server.OpenTown(Townspeople.Lively);
        // The end of this week counts as part of the next, so the nested call gives the next
        // week's end. One millisecond earlier, a whole week's points are still in the ranking.
        Server.Now = DateTimeOffset.FromUnixTimeMilliseconds(RaidWeek.EndOf(RaidWeek.EndOf(Now)) - 1);
        var ranking = Server.Do(() => Server.Get<RaidScores>().Ranking(0, 30));
        Assert.InRange(ranking.Count, 5, 9);
    }

    private Boss Boss(int id) => Server.Do(() => Bosses.Find(id)!);

    // Lets the player find a boss with so many hit points, and call the guild to it.
    // Returns the boss's id.
    private int Call(int hp)
    {
        var kind = Server.Get<RaidTables>().Kinds[RaidNights.Kankan];
        var id = Server.Do(() => Server.Get<Raids>().Discover(Sora.PlayerId, kind with { Hp = hp }).Id);
        Sora.Ask(ApiPaths.RaidEventHelp, new { foundRecordId = id });
        return id;
    }
}
