/*
 * Plays matches with scripted seats and checks what a match makes of their words, their exceptions
 * and their verdicts. A match test begins a match, sets up a seat through Seats.Lent, lets time
 * pass with Wait and then reads pushes, counts or medals. The last three tests leave matches aside
 * and drive SeatPool and BattleSeats directly, where loading is counted or fails at first.
 */
namespace Yorunami.Server.Tests;

/// <summary>The seats through which townspeople play live matches: how they are loaded, lent and believed.</summary>
public sealed class SeatTests() : PvpTest(Townspeople.Still)
{
    [Theory]
    [InlineData(1, 2)]
    [InlineData(3, 0.3)]
    public void AnEasierTownspersonHesitatesLonger(int hard, double seconds)
    {
        Me.FindRival(hard);
        Wait(3.1);
        Me.Heard();
        Begin(Me);
        Seats.Lent[0].Say(SeatWordKind.Turn);
        Wait(seconds);
        Assert.Equal(["AllReady"], Seats.Lent[0].Heard);
        // So far the answer to the seat's request is held back. It must come within 0.15 s more,
        // so the pause is 2 to 2.15 s at hard 1 and 0.3 to 0.45 s at hard 3.
        Wait(0.15);
        Assert.Equal("Turn", Seats.Lent[0].Heard[1]);
    }

    [Fact]
    public void ASeatThatThrowsHasLeft()
    {
        BeginWithTownspeople();
        Seats.Lent[0].IsBroken = true;
        Wait(0.1);

        Assert.Equal([$"Escape {Me.PartnerId}"], Me.Heard());
        // The broken seat has gone back, while the two others play on.
        Assert.Equal(2, Seats.Lent.Count);
        Assert.True(Server.Log.Errors.TryDequeue(out _));
    }

    [Fact]
    public void WithTheLastPersonTheMatchEndsAndTheSeatsAreFree()
    {
        BeginWithTownspeople();
        // Kept here because GiveBack takes the seat out of Lent.
        var seat = Seats.Lent[0];
        Me.Withdraw();
        Assert.Equal((0, 1, 0), CountsOf(Me.Id));
        Wait(0.1);

        Assert.Empty(Seats.Lent);
        // Nobody is left to need a verdict, so the seat is not played on to its 99 s.
        Assert.InRange(seat.SecondsPlayed, 0, 2);
        Assert.False(Server.Get<Engagements>().AnyHolds(Me.PartnerId));
    }

    [Theory]
    [InlineData(SeatWordKind.Lost, true, 1, 0, 0, 30)]
    [InlineData(SeatWordKind.Won, false, 0, 1, 0, 10)]
    [InlineData(SeatWordKind.Won, true, 0, 0, 1, 10)]
    [InlineData(SeatWordKind.Drawn, false, 0, 0, 1, 10)]
    public void ALaggingSeatIsPlayedOutAndItsVerdictHolds(
        SeatWordKind rival, bool claim, int wins, int defeats, int draws, int medals)
    {
        BeginWithTownspeople();
        // This verdict comes at 60 s, before the 99 s of the other seats. Only 0.1 s passes below,
        // so the report itself makes the match play the seats out. If the seat says Won and the
        // player claims a win too, the player gets a draw with 10 medals, but the rival's win is
        // still counted.
        Seats.Lent[1].Verdict = (60, rival);
        var reply = Me.End(claim, isDraw: rival == SeatWordKind.Drawn);
        Wait(0.1);

        Assert.Equal((medals, medals), ((int)reply.Answer["pvpResult"]!["pvpCoin"]!, (int)reply.Player["redwhiteCoin"]!));
        Assert.Equal(((wins, defeats, draws), wins), (CountsOf(Me.Id), (int)reply.Update["pvpRecord"]!["cycleWins"]!));
        Assert.Equal(rival == SeatWordKind.Won ? 1 : 0, CountsOf((int)Me.Rivals[1]["playerId"]!).Wins);
        Assert.Equal(rival == SeatWordKind.Won && claim, Server.Log.Warnings.Any(line => line.Contains("contradicts")));
        Assert.Empty(Seats.Lent);
    }

    [Fact]
    public void WhileAnotherPersonFightsOnAReportWaitsForTheVerdict()
    {
        BeginWithAPersonAndTownspeople();
        Seats.Lent[0].Verdict = (5, SeatWordKind.Lost);

        Assert.Equal(ApiInfoCode.MatchUndecided, Me.End(isWin: true).Code);
        // The seat has not been hurried to its verdict, since another person is still playing.
        // Once its 5 s have passed, the same report is accepted.
        Assert.InRange(Seats.Lent[0].SecondsPlayed, 0, 1);
        Wait(6);
        Assert.Equal(30, (int)Me.End(isWin: true).Answer["pvpResult"]!["pvpCoin"]!);
        Assert.Equal(((1, 0, 0), 30), (CountsOf(Me.Id), MedalsOf(Me)));
    }

    [Fact]
    public void ThePoolLoadsWhatIsAskedForInTheBackgroundAndSixAtMost()
    {
        var loaded = 0;
        var pool = new SeatPool(Load, Server.Log);
        Assert.True(SpinWait.SpinUntil(() => pool.Prepare(3), 10_000));
        var seats = new[] { pool.Take(), pool.Take(), pool.Take() };
        Assert.Equal(3, loaded);

        // Three seats are lent and three more get loaded. After one more Take four are lent and
        // two free, so three more would make seven. The seat given back makes three free ones, and
        // nothing new is loaded.
        Assert.True(SpinWait.SpinUntil(() => pool.Prepare(3), 10_000));
        pool.Take();
        Assert.False(pool.Prepare(3));
        pool.GiveBack(seats[0]);
        Assert.Equal((true, 6), (pool.Prepare(3), loaded));

        IBattleSeat Load()
        {
            // The pool loads in the background, so the count must be atomic.
            Interlocked.Increment(ref loaded);
            return new ScriptedSeats.Seat();
        }
    }

    [Fact]
    public void TablesThatCouldNotBeReadAreReadForTheNextSeat()
    {
        var content = Directory.CreateTempSubdirectory("content-");
        var seats = new Client.BattleSeats(content.FullName);
        Assert.ThrowsAny<IOException>(seats.Make);

        // The same path now leads to real tables, so the same object succeeds only if it has not
        // kept its failure.
        content.Delete();
        Directory.CreateSymbolicLink(content.FullName, TestServer.PackedContent);
        Assert.NotNull(seats.Make());
        content.Delete();
    }

    [Fact]
    public void ASeatThatCouldNotBeLoadedIsOrderedAgain()
    {
        var tries = 0;
        var pool = new SeatPool(Load, new RecordedLog()) { PauseAfterFailure = TimeSpan.Zero };

        Assert.True(SpinWait.SpinUntil(() => pool.Prepare(1), 10_000));
        Assert.Equal(2, tries);

        IBattleSeat Load() =>
            Interlocked.Increment(ref tries) == 1 ? throw new IOException("for now") : new ScriptedSeats.Seat();
    }
}
