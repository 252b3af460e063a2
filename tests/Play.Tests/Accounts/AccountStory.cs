namespace Yorunami.Play.Tests;

/// <summary>
/// Two accounts among three profiles. Whatever the players do, each answer must be what the game has promised, no profile may
/// lose its account without a word, and nobody's way into one may be the last to go.
/// </summary>
public sealed class AccountStory : IDisposable
{
    private const int MostAccounts = 2;
    private static int stories;

    private readonly string number = $"{Interlocked.Increment(ref stories)}";
    private readonly List<Profile> profiles;
    private readonly List<Window> windows;
    private readonly List<string> steps = [];

    public AccountStory(TestServer server)
    {
        Server = server;
        SnsAccounts = [$"social {number}", $"other social {number}"];
        profiles = [.. new[] { "P1", "P2", "P3" }.Select(name => new Profile($"{name} of {number}"))];
        windows = [.. profiles.Zip(["P1", "P2", "P3"], (profile, name) => new Window(this, profile, name))];
    }

    public TestServer Server { get; }
    public Promises Promises { get; } = new();
    public string[] SnsAccounts { get; }
    public bool HasRoomForAnother => Promises.Accounts.Count() < MostAccounts;

    public string NewName() => $"{number}-{Promises.Accounts.Count()}";

    /// <param name="choose">One of so many moves.</param>
    public void GoOn(int moves, Func<int, int> choose)
    {
        for (; moves > 0; moves--)
        {
            List<Move> possible =
                [.. windows.SelectMany(window => window.Moves()), new("a week passes", () => Server.Now += TimeSpan.FromDays(7))];
            Do(possible[choose(possible.Count)]);
        }
    }

    public void End() => windows.ForEach(window => Do(new("the end", window.Prove)));

    public void Dispose()
    {
        windows.ForEach(window => window.Close());
        profiles.ForEach(profile => profile.Dispose());
    }

    private void Do(Move move)
    {
        steps.Add(move.Name);
        try
        {
            move.Do();
            windows.ForEach(window => window.Hear());
            profiles.ForEach(profile => Assert.Equal(profile.Expected, profile.Held));
            Assert.All(Promises.Accounts, account => Assert.True(
                Promises.IsReachable(account, profiles.SelectMany(profile => profile.Kept), Server.Now), $"Nobody can play {account}"));
        }
        catch (Exception error)
        {
            throw new InvalidOperationException($"{string.Join("\n", steps)}\n{error.Message}", error);
        }
    }
}
