/*
 * Plays an AccountStory of sixty random moves for each seed; the story itself checks its promises
 * after each move.
 */
namespace Yorunami.Play.Tests;

public sealed class AccountStoryTests : IDisposable
{
    private readonly TestServer server = new();

    public static TheoryData<int> Seeds => [.. Enumerable.Range(1, LongRun.IsOn ? 500 : 10)];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void NobodyLosesAnAccountWhateverProfilesDoWithIt(int seed)
    {
        // The seed fixes the moves chosen, so a failing one can be run again.
        var random = new Random(seed);
        using var story = new AccountStory(server);
        story.GoOn(60, random.Next);
        story.End();
    }

    public void Dispose() => server.Dispose();
}
