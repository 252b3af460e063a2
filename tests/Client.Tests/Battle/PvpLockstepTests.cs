namespace Yorunami.Client.Tests;

/// <summary>
/// Separate games with random teams and random taps must compute the same match, on a perfect line as on one that takes up
/// to half a second each way, between clients that draw 60, 30 or 20 frames a second, pause for 2.5 s, or draw nothing.
/// </summary>
public sealed class PvpLockstepTests : ClientTest
{
    private static readonly int Matches = Environment.GetEnvironmentVariable("YORUNAMI_LONG") == "1" ? 1000 : 10;

    [Theory]
    [InlineData(2, 0, 1, 150, false)]
    [InlineData(2, 30, 3, 0, false)]
    [InlineData(2, 30, 3, 150, true)]
    [InlineData(4, 30, 3, 150, false)]
    public void Every_client_sees_the_same_HP_and_buffs(int players, int delay, int pace, int pause, bool isFirstDrawn)
    {
        using var relay = new PvpRelay(players, new PvpConditions(delay, pace, pause, isFirstDrawn));
        for (var seed = 0; seed < Matches; seed++)
        {
            var clients = relay.Play(seed);

            foreach (var client in clients)
            {
                var (expected, seen) = clients[0].States.Zip(client.States).FirstOrDefault(pair => pair.First != pair.Second);
                Assert.True(expected == seen, $"Match {seed}:\n{expected}\n{seen}");
                Assert.Equal(clients[0].States.Count, client.States.Count);
                Assert.True(client.Errors is [], $"Match {seed}: {client.Errors.FirstOrDefault()}");
                Assert.NotNull(client.IsWon);
            }

            // A player who never acted must have lost every unit; a unit's id begins with its owner's.
            foreach (var (seat, client) in clients.Index().Where(entry => entry.Item.Commands.Count == 0))
            {
                Assert.DoesNotMatch($@"\b{seat + 1}\d{{4}}=[1-9]", client.States[^1]);
            }

            Assert.False(clients[0].IsWon == true && clients[^1].IsWon == true);
        }
    }
}
