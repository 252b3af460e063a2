namespace Yorunami.Play.Tests;

/// <summary>Players who tap and type at random.</summary>
public sealed class MonkeyJourneys
{
    private const int Seconds = 900;

    public static TheoryData<int> Seeds => [.. Enumerable.Range(1, LongRun.IsOn ? 24 : 1)];

    // Odd seeds have an account. Even ones begin from nothing, on a slow line to a server that fails now and then.
    [Theory]
    [MemberData(nameof(Seeds))]
    public void AimlessPlayMeetsNoErrorAndNoDeadEnd(int seed)
    {
        using var installation = new Installation();
        var seen = new HashSet<string>();
        var sessions = new List<double>();
        var isTroubled = seed % 2 == 0;
        if (!isTroubled) installation.Play(game => game.StartAs(Prepared.PastTutorial));
        while (sessions.Sum() < Seconds)
        {
            installation.Play(game =>
            {
                game.Line.Delay = isTroubled ? 0.2 : 0;
                var monkey = new Monkey(game, 100 * seed + sessions.Count) { PullsThePlug = isTroubled };
                monkey.Play(Seconds - sessions.Sum());
                sessions.Add(monkey.SecondsPlayed);
                seen.UnionWith(monkey.Seen);
            });
        }
        Assert.Contains(isTroubled ? nameof(LoginUI) : "MapWorldQuest", seen);
    }
}
