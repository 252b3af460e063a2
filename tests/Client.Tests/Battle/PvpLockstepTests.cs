namespace Yorunami.Client.Tests;

/// <summary>Separate games with random teams and random taps must compute the same match, frame by frame.</summary>
public sealed class PvpLockstepTests : ClientTest
{
    private static readonly int Matches = Environment.GetEnvironmentVariable("YORUNAMI_LONG") == "1" ? 1000 : 10;

    [Theory]
    [InlineData(2)]
    [InlineData(4)]
    public void Every_client_sees_the_same_HP_and_buffs(int players)
    {
        using var relay = new PvpRelay(players);
        for (var seed = 0; seed < Matches; seed++)
        {
            var clients = relay.Play(seed);

            foreach (var client in clients)
            {
                var (expected, seen) = clients[0].States.Zip(client.States).FirstOrDefault(pair => pair.First != pair.Second);
                Assert.True(expected == seen, $"Match {seed}:\n{expected}\n{seen}");
                Assert.Equal(clients[0].States.Count, client.States.Count);
                Assert.Empty(client.Errors);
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
