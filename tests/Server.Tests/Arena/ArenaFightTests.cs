/*
 * Starts and ends arena fights for ソラ and checks tickets, points, gold, classes and the choice of
 * opponent. The helpers come from ArenaTest: Start opens a fight and costs a ticket, End reports
 * the outcome, and Fight gives the reply to a whole fight. Change and Read reach the stored player
 * directly, so a test can set rank, tickets or class without playing for them. The clock stands
 * still unless a test moves it, which decides when tickets return and the arena closes.
 */
namespace Yorunami.Server.Tests;

/// <summary>Who may fight in the arena, against whom, and what a fight costs and pays.</summary>
public sealed class ArenaFightTests : ArenaTest
{
    [Theory]
    [InlineData(Won, 100, 2000, 1)]
    [InlineData(Lost, 10, 0, 0)]
    [InlineData(TimedOut, 10, 0, 0)]
    public void AFightCostsATicketAndPaysOnceWhateverRatesAreSent(int outcome, int points, int gold, int wins)
    {
        var goldBefore = Read(player => player.Gold);

        var reply = Fight(outcome);

        var result = reply.Answer["result"]!;
        var log = reply.Update["arenaLog"]!;
        // A defeat has no reward in its answer, so the missing amount is read as 0.
        Assert.Equal((points, gold), ((int)result["gainArenaExp"]!, (int?)result["reward"]?[0]?["amount"] ?? 0));
        Assert.Equal(100, (int)result["mainUnitDto"]!["unit"]!["exp"]! - (int)result["mainUnitDto"]!["beforeExp"]!);
        Assert.Equal((wins, 1 - wins), ((int)log["cycleWin"]!, (int)log["cycleDefeat"]!));
        // The fight is over, so a second report, even of a victory, finds no battle. The gold is
        // compared after it and shows that nothing was paid twice.
        Assert.Equal(ApiInfoCode.NoBattle, End(Won).Code);
        Assert.Equal((9, goldBefore + gold), (Tickets, Read(player => player.Gold)));
        Assert.Equal((1, wins, 2), (Total(Merit.ArenaFought), Total(Merit.ArenaWon), Total(Merit.UnionSkillUsed)));

        int Total(Merit merit) => Read(player => Merits.Total(player, merit));
    }

    /// <summary>
    /// A victory brings 100 points. Class 1 is full at 100 and class 2 at 300, so 250 + 100 = 350
    /// rises to class 3 with 50 left, while 299 stays. Class 8 doesn't rise, and its points stop at
    /// 3600.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 2, 0, true)]
    [InlineData(2, 250, 3, 50, true)]
    [InlineData(2, 199, 2, 299, false)]
    [InlineData(8, 3550, 8, 3600, false)]
    public void AFullClassRisesAndKeepsTheRest(int arenaClass, int points, int classAfter, int pointsAfter, bool rises)
    {
        Change(player => player.Set(new ArenaRecord { Class = arenaClass, ClassPoints = points }));

        var reply = Fight(Won);

        var log = reply.Update["arenaLog"]!;
        Assert.Equal((classAfter, pointsAfter), ((int)log["arenaClass"]!, (int)log["classExp"]!));
        Assert.Equal(rises, (bool)reply.Answer["result"]!["upgrade"]!);
        // The gold follows the class in which the fight began: rising from 2 to 3 still pays 2 ×
        // 2000 = 4000.
        Assert.Equal(arenaClass * 2000, (int)reply.Answer["result"]!["reward"]![0]!["amount"]!);
    }

    [Fact]
    public void ThePossibleOpponentsAreListedNearestFirstAndForFree()
    {
        // The distant rival is added first, so the expected order can't come from the order of
        // joining.
        var far = AddRival("ウミ", level: 20);
        var near = AddRival("カイ", level: 2);
        AddRival("リク", rank: 5);

        var listed = Sora.Ask(ApiPaths.ARENA_REFRESH_ENEMY_DATALIST, new { classId = 1 }).Answer["matchs"]!.AsArray();

        Assert.Equal([near, far], listed.Select(opponent => (int)opponent!["playerId"]!));
        Assert.Equal(10, Tickets);
    }

    [Fact]
    public void AFightNeedsTheRankATeamAndATicketAndTicketsComeBack()
    {
        Change(player => player.Rank = 5);
        Assert.Equal(ApiInfoCode.NotNow, Start().Code);

        Change(player =>
        {
            player.Rank = 6;
            // No tickets, with the refill counted from now: one comes back after 30 minutes.
            player.ArenaEnergy = new Energy(0, Now);
        });
        Assert.Equal(ApiInfoCode.TooFew, Start().Code);

        Server.Now += TimeSpan.FromMinutes(30);
        Assert.Equal(ApiInfoCode.SUCCESS, Start().Code);
        Assert.Equal(ApiInfoCode.BadRequest, End(4).Code);

        // Brings another ticket, so that the refusal below comes from the missing team and not
        // from missing tickets. The ticket must still be there afterwards.
        Server.Now += TimeSpan.FromMinutes(30);
        Change(player => player.Teams.Clear());
        Assert.Equal((ApiInfoCode.BadRequest, 1), (Start().Code, Tickets));
    }

    /// <summary>
    /// One ticket comes back for each full 30 minutes: 95 minutes make 3, with 5 minutes left over,
    /// and 300 make 10.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(95, 3)]
    [InlineData(300, 10)]
    public void TheLobbyIsToldTheTicketsThatHaveComeBack(int minutes, int tickets)
    {
        Change(player => player.ArenaEnergy = new Energy(0, Now));
        Server.Now += TimeSpan.FromMinutes(minutes);

        Assert.Equal(tickets, (int)Sora.Ask(ApiPaths.ARENA_CHECK_SELF_RANK).Player["arenaEn"]!);
    }

    [Fact]
    public void TheOpponentIsOneOfTheFiveNearestWhoMayFightAndWasNotJustMet()
    {
        List<int> rivals = [.. Enumerable.Range(2, 8).Select(level => AddRival($"Lv{level}", level))];
        AddRival("beginner", rank: 5);
        // Sixty starts follow, far more than the usual ten tickets allow.
        Change(player => player.ArenaEnergy = new Energy(99, Now));

        // The client names whom it has just met. This list also has a repetition and an entry that can't be read.
        var justMet = $"[{rivals[0]},{rivals[0]},x]";
        var met = Enumerable.Range(0, 60).Select(_ => (int)OpponentOf(Start(justMet))["playerId"]!);

        // The rivals have levels 2 to 9. Level 2 was just met and the beginner's rank is too low,
        // so levels 3 to 7 remain, rivals[1] to rivals[5]. If they are drawn evenly, one of the
        // five is missing after sixty draws only about once in 130,000 runs.
        Assert.Equal(rivals[1..6], met.Distinct().Order());
    }

    [Fact]
    public void TheOnlyRivalIsMetAgainWithTheStoredTeamAndItsDiscs()
    {
        var rival = AddRival("ユウキ", level: 7);
        Server.Change(rival, player =>
        {
            // Puts a disc on the leader, so that the opponent's data has to bring the disc along
            // and name the same unit as its wearer.
            player.Discs[0].UnitId = ArenaTeam.LeaderOf(player)!.Id;
            player.Discs[0].Slot = 1;
        });

        var opponent = OpponentOf(Start($"[{rival}]"));

        var leader = opponent["unit_data"]![0]!;
        Assert.Equal(("ユウキ", "7,7,7"), ((string)opponent["name"]!, (string)opponent["unitLvs"]!));
        Assert.Equal((rival, 1), ((int)leader["playerId"]!, (int)leader["isLeader"]!));
        Assert.Equal((int)leader["unitId"]!, (int)leader["discs"]![0]!["equipedUnitId"]!);
    }

    [Fact]
    public void WhereNobodyElseHasATeamTheComputerStepsInWithUnitsOfItsOwn()
    {
        // The only other player is left without a team, so nobody can be drawn.
        Server.Change(AddRival("ユウキ"), player => player.Teams.Clear());

        var opponent = OpponentOf(Start());
        var itsUnits = opponent["unit_data"]!.AsArray().Select(unit => (int)unit!["unitId"]!);

        Assert.Equal(0, (int)opponent["playerId"]!);
        // The computer's units must not share a number with any unit that the player owns.
        Assert.Empty(itsUnits.Intersect(Read(player => player.Units.ConvertAll(unit => unit.Id))));
    }

    /// <summary>
    /// The hour is closed from its first second to its last: 0 and 3599 are refused, while -1 and
    /// 3600 are open.
    /// </summary>
    [Theory]
    [InlineData(-1, ApiInfoCode.SUCCESS)]
    [InlineData(0, ApiInfoCode.ArenaClosed)]
    [InlineData(3599, ApiInfoCode.ArenaClosed)]
    [InlineData(3600, ApiInfoCode.SUCCESS)]
    public void NobodyStartsInTheClosingHour(int seconds, string code)
    {
        Server.Now = EndOfTheWeek.AddSeconds(seconds);

        Assert.Equal(code, Start().Code);
    }

    [Fact]
    public void AFightCaughtByTheClosingHourGetsItsTicketBackOnce()
    {
        Server.Now = EndOfTheWeek.AddSeconds(-30);
        Start();
        Server.Now += TimeSpan.FromMinutes(1);

        // The first report closes the fight and returns the ticket, the second finds none. The
        // victory leaves no arena record behind.
        Assert.Equal([ApiInfoCode.ArenaClosed, ApiInfoCode.NoBattle], new[] { End(Won).Code, End(Won).Code });
        Assert.Equal(10, Tickets);
        Assert.Null(Read(player => player.Find<ArenaRecord>()));
    }
}
