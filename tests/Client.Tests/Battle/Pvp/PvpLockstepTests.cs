/*
 * Plays seeded matches through one PvpTrial per test case and compares what the clients saw. In
 * the first test everybody stays, and the wins are held against the server's books; in the second
 * the last person is unreliable, is left out of the comparison, and leaves units that somebody
 * else must play. Both call AssertAgreement after each match. The seed is the match's number,
 * which the failure messages name.
 */
using Yorunami.ServerRig;

namespace Yorunami.Client.Tests;

/// <summary>
/// Tests that all clients of a PVP match compute the same match. The persons' games have random teams and taps, and townspeople's
/// seats play beside them, through the real server. Messages take up to half a second each way, and the clients draw 60, 30 or 20
/// frames a second, pause for 2.5 s, or draw nothing.
/// </summary>
public sealed class PvpLockstepTests(ITestOutputHelper output) : ClientTest
{
    private static readonly int Matches = LongRun.IsOn ? 1000 : 10;

    /// <summary>
    /// The delay and the pause are counted in frames of 1/60 s: 30 are half a second and 150 are
    /// 2.5 s. A pace of 3 draws every third frame, which makes 20 a second.
    /// </summary>
    private static readonly PvpConditions BadLine = new(LongestDelay: 30, SlowestPace: 3, Pause: 150);

    [Theory]
    [InlineData(2, 2, true)]
    [InlineData(2, 1, false)]
    [InlineData(4, 4, false)]
    [InlineData(4, 2, false)]
    [InlineData(4, 1, true)]
    public void EveryClientSeesTheSameHPAndBuffsAndEachResultIsBookedOnce(int places, int persons, bool isFirstDrawn)
    {
        using var trial = new PvpTrial(places, persons, BadLine with { IsFirstDrawn = isFirstDrawn });
        var wins = new int[persons];
        var commands = new int[places];
        for (var seed = 0; seed < Matches; seed++)
        {
            var clients = trial.Play(seed);

            Assert.Equal(places, clients.Count);
            AssertAgreement(trial, clients, seed);
            foreach (var (place, client) in clients.Index())
            {
                commands[place] += client.Commands;
                if (place < persons && client.IsWon == true) wins[place]++;
            }

            // Either nobody has won or exactly one side has, which is one client of two or two of
            // four.
            Assert.Contains(clients.Count(client => client.IsWon == true), new[] { 0, places / 2 });
        }

        // On average each place must give more than one command a match; otherwise idle clients
        // would agree too easily.
        Assert.All(commands, count => Assert.True(count > Matches));
        // Matches of two aren't booked. In matches of four each person's results must add up to
        // the number of matches: 4 wins in 10 leave 6 defeats and draws.
        var expectedBooks = wins.Select(won => places == 2 ? (0, 0) : (won, Matches - won));
        Assert.Equal(expectedBooks, trial.Booked.Select(booked => (booked.Wins, booked.Defeats + booked.Draws)));
        output.WriteLine($"{Matches} matches, {commands.Sum()} commands; won by the persons: {string.Join(", ", wins)}; "
            + $"drawn: {trial.Booked.Max(booked => booked.Draws)}");
    }

    [Theory]
    [InlineData(2, 2, false)]
    [InlineData(4, 4, false)]
    [InlineData(4, 2, false)]
    [InlineData(4, 2, true)]
    public void TheOthersPlayOnInStepWhenOneQuitsOrFreezesAtAnyMoment(int places, int persons, bool isPartnerASeat)
    {
        using var trial = new PvpTrial(places, persons, BadLine with { IsLastUnreliable = true })
        {
            PairsWithTownspeople = isPartnerASeat,
        };
        var escapes = 0;
        var byPersons = 0;
        var bySeats = 0;
        for (var seed = 0; seed < Matches; seed++)
        {
            var clients = trial.Play(seed);
            // Persons come first and seats after them. With the last person gone, the first
            // persons - 1 clients are persons and the rest are seats, on which the two ranges
            // below rely.
            clients.RemoveAt(persons - 1);

            AssertAgreement(trial, clients, seed);
            escapes += clients[0].Escapes;
            byPersons += clients[..(persons - 1)].Sum(client => client.Hosted);
            bySeats += clients[(persons - 1)..].Sum(client => client.Hosted);
        }

        // The last person must be gone before the end in at least half of the matches, or the test
        // would prove little.
        Assert.InRange(escapes, Matches / 2, Matches);

        // The partner, and nobody else, plays the units that were left behind.
        Assert.Equal((places == 4 && !isPartnerASeat, isPartnerASeat), (byPersons > 0, bySeats > 0));
        Assert.All(trial.Booked, booked => Assert.Equal(places == 2 ? 0 : Matches, booked.Wins + booked.Defeats + booked.Draws));
        output.WriteLine($"{Matches} matches, {escapes} left before the end; {byPersons + bySeats} commands for them");
    }

    private static void AssertAgreement(PvpTrial trial, List<SeenMatch> clients, int seed)
    {
        Assert.True(trial.Server.Log.Errors.IsEmpty, $"Match {seed}: {trial.Server.Log.Errors.FirstOrDefault()}");
        foreach (var client in clients)
        {
            // If no pair differs, the default pair comes back, whose two halves are equal. Zip
            // stops at the shorter list, so the last check compares the lengths; it also admits a
            // client without any states, of which only the end is compared.
            var (expected, seen) = clients[0].States.Zip(client.States).FirstOrDefault(pair => pair.First != pair.Second);
            Assert.True(client.Errors is [], $"Match {seed}: {client.Errors.FirstOrDefault()}");
            Assert.True(expected == seen, $"Match {seed}:\n{expected}\n{seen}");
            Assert.True(client.End is not null, $"Match {seed} never ended");
            Assert.True(client.End == clients[0].End, $"Match {seed}:\n{clients[0].End}\n{client.End}");
            Assert.Contains(client.States.Count, new[] { 0, clients[0].States.Count });
        }
    }
}
