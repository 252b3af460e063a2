namespace Yorunami.TestHost;

/// <summary>The game on one player's machine: a data folder that outlasts the starts of the program, and a server.</summary>
public sealed class Installation(TestServer? sharedServer = null) : IDisposable
{
    public TestServer Server { get; set; } = sharedServer ?? new TestServer();
    public string DataFolder { get; } = Directory.CreateTempSubdirectory("journey-").FullName;

    /// <summary>One run of the program. An error in its log fails the test.</summary>
    public void Play(Action<Journey> story)
    {
        using var aside = Host.Interlude();
        using var game = new Journey(Server, DataFolder);
        story(game);
        game.DemandCleanLog();
    }

    public void Dispose()
    {
        if (sharedServer is null) Server.Dispose();
        Directory.Delete(DataFolder, recursive: true);
    }
}
