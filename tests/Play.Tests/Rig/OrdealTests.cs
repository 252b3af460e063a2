namespace Yorunami.Play.Tests;

public sealed class OrdealTests
{
    [Fact]
    public void ASeedPlaysTheSameAgain() => Assert.Equal(ChronicleOf(seed: 7), ChronicleOf(seed: 7));

    private static List<string> ChronicleOf(int seed)
    {
        using var ordeal = new Ordeal(seed);
        ordeal.Play(TimeSpan.FromMinutes(10));
        return ordeal.Chronicle;
    }
}
