/*
 * Checks that a player's card shows changes made to the player, and that scores add up and are
 * ranked within their own board and period.
 */
namespace Yorunami.Server.Tests;

/// <summary>The rows that all features read: players' cards, and scores.</summary>
public sealed class SharedRowTests() : ServerTest
{
    [Fact]
    public void ACardFollowsItsPlayer()
    {
        Change(player =>
        {
            player.Motto = "こんばんは";
            player.MainUnitId = player.Units[1].Id;
            player.Units[1].Level = 31;
        });

        var card = Server.Do(() => Server.Get<Cards>().FindByName("ソラ"))!;
        Assert.Equal(
            ("こんばんは", 101111, 31, 11, Now),
            (card.Motto, card.MainFormId, card.MainLevel, card.TeamLevel, card.LastLogin));
    }

    /// <summary>
    /// Subject 3 has 100 points after the second event, and subject 1 reaches 50 + 50 = 100 only at
    /// the third, so 3 stands higher. The later 0 points for subject 3 must not count as a newer
    /// time, or it would fall behind. The 999 points lie on another board and in another period.
    /// </summary>
    [Fact]
    public void OfEqualScoresTheEarlierStandsHigherAndBoardsAndPeriodsStayApart()
    {
        var scores = Server.Get<Scores>();
        (string Board, int Period, int Subject, int Points)[] events =
        [
            ("a", 2, 1, 50), ("a", 2, 3, 100), ("a", 2, 1, 50), ("a", 2, 3, 0), ("a", 2, 2, 101),
            ("b", 2, 4, 999), ("a", 1, 5, 999),
        ];
        foreach (var (board, period, subject, points) in events)
        {
            Server.Now += TimeSpan.FromSeconds(1);
            Server.Do(() => scores.Add(board, period, subject, points));
        }

        Server.Do(() =>
        {
            Score[] expected = [new(1, 2, 101), new(2, 3, 100), new(3, 1, 100)];
            Assert.Equal(expected, scores.Ranking("a", 2));
            Assert.Equal(expected, expected.Select(score => scores.Of("a", 2, score.Subject)));
            Assert.Equal([expected[1]], scores.Ranking("a", 2, skip: 1, take: 1));
        });
    }
}
