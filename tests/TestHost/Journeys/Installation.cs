namespace Yorunami.TestHost;

/// <summary>The game on one player's machine: a data folder that outlasts the starts of the program, and a server.</summary>
public sealed class Installation(TestServer? sharedServer = null) : IDisposable
{
    public TestServer Server { get; set; } = sharedServer ?? new TestServer();
    public string DataFolder { get; } = Directory.CreateTempSubdirectory("journey-").FullName;

    /// <summary>One run of the program, with fresh statics. An error in its log fails the test.</summary>
    public void Play(Action<Journey> story)
    {
        var context = GameContext.Rent();
        RunIn(context, Server, DataFolder, story);
        context.GiveBack();
    }

    /// <summary>The same without a context of its own, for a program that plays one game after another.</summary>
    public void PlayHere(Action<Journey> story)
    {
        try
        {
            Run(Server, DataFolder, story);
        }
        finally
        {
            ClientStatics.Reset();
        }
    }

    public void Dispose()
    {
        if (sharedServer is null) Server.Dispose();
        Directory.Delete(DataFolder, recursive: true);
    }

    private static void RunIn(GameContext context, TestServer server, string folder, Action<Journey> story) =>
        context.Run(() => Run(server, folder, story));

    private static void Run(TestServer server, string folder, Action<Journey> story)
    {
        using var game = new Journey(server, folder);
        story(game);
        game.DemandCleanLog();
    }
}
