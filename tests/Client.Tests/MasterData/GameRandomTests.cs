/*
 * Pins down the exact rolls of seeded generators, and when the battle generator, kept in static
 * state, continues, restarts or keeps its sequence.
 */
namespace Yorunami.Client.Tests;

public sealed class GameRandomTests : ClientTest
{
    /// <summary>
    /// A seed and its negative give the same rolls.
    /// </summary>
    [Theory]
    [InlineData(0, new[] { 92, 25, 99, 15, 12 })]
    [InlineData(1, new[] { 36, 20, 95, 25, 90 })]
    [InlineData(12345, new[] { 61, 84, 72, 45, 16 })]
    [InlineData(-12345, new[] { 61, 84, 72, 45, 16 })]
    public void EveryClientDrawsTheSameRolls(int seed, int[] rolls)
    {
        var random = GameRandom.GetFixedRandom(seed);
        Assert.Equal(rolls, rolls.Select(_ => random.Next(0, 100)));
    }

    [Fact]
    public void OnlyARealChoiceOrABareBoundDraws()
    {
        var random = GameRandom.GetFixedRandom(0);
        Assert.Equal((5, 5), (random.Next(5, 5), random.Next(5, 6)));
        Assert.ThrowsAny<ArgumentException>(() => random.Next(6, 5));
        // Next(0) can only yield 0, yet it uses up the 92, so 25 follows.
        Assert.Equal((0, 25), (random.Next(0), random.Next(0, 100)));
    }

    [Fact]
    public void TheSameSeedAgainContinuesItsSequence()
    {
        GameRandom.InitBattleCalculateRandom(7);
        int[] seeds = [1, 1, 0, 1];
        // The repeated 1 goes on to 20, seed 0 starts with 92, and the return to 1 begins again at
        // 36.
        Assert.Equal([36, 20, 92, 36], seeds.Select(seed => GameRandom.InitBattleCalculateRandom(seed).Next(0, 100)));
    }

    [Fact]
    public void ASeedThatIsOnlyTriedCountsIfThereIsNoneYet()
    {
        int[] seeds = [1, 0];
        // Seed 0 comes second and is ignored, so 20 continues seed 1.
        Assert.Equal([36, 20], seeds.Select(seed => GameRandom.TryInitBattleCalculateRandom(seed).Next(0, 100)));
    }
}
