namespace Yorunami.Play.Tests;

/// <summary>The <see cref="Ordeal"/>, whose failures are replayed by their seed.</summary>
public sealed class OrdealTests
{
    [Fact]
    public void TheSameSeedPlaysTheSameOrdeal() => Assert.Equal(ChronicleOf(seed: 7), ChronicleOf(seed: 7));

    private static List<string> ChronicleOf(int seed)
    {
        using var ordeal = new Ordeal(seed);
        ordeal.Play(TimeSpan.FromMinutes(10));
        return ordeal.Chronicle;
    }
}
