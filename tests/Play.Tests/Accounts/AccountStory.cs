namespace Yorunami.Play.Tests;

/// <summary>
/// A random story of two accounts that three profiles play, hand over and link. After each move it demands three things: the
/// server answers as <see cref="Promises"/> says, every profile still holds the account that it should, and somebody can play
/// each account.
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

    /// <summary>Makes that many moves.</summary>
    /// <param name="choose">Returns the index of the next move, given the number of possible ones.</param>
    public void GoOn(int moves, Func<int, int> choose)
    {
        for (; moves > 0; moves--)
        {
            List<Move> possible =
                [.. windows.SelectMany(window => window.Moves()), new("a week passes", () => Server.Now += TimeSpan.FromDays(7))];
            Do(possible[choose(possible.Count)]);
        }
    }

    /// <summary>Starts the game in each profile once more, which must find its account.</summary>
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

            var keys = profiles.SelectMany(profile => profile.Kept).ToList();
            Assert.All(Promises.Accounts, account =>
                Assert.True(Promises.IsReachable(account, keys, Server.Now), $"Nobody can play {account}"));
        }
        catch (Exception error)
        {
            throw new InvalidOperationException($"{string.Join("\n", steps)}\n{error.Message}", error);
        }
    }
}
