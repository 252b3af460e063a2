namespace Yorunami.TestHost;

/// <summary>The game as installed on a player's machine: a profile that outlasts each run of the program, and a server.</summary>
/// <param name="neighbour">
/// Another installation on the same machine, with a profile of its own. It has to be disposed of last, since it deletes both.
/// </param>
public sealed class Installation(TestServer? sharedServer = null, Installation? neighbour = null) : IDisposable
{
    private readonly string profiles = neighbour?.profiles ?? Directory.CreateTempSubdirectory("journey-").FullName;

    public TestServer Server { get; set; } = sharedServer ?? neighbour?.Server ?? new TestServer();
    public string ProfileFolder => field ??= Directory.CreateDirectory(Path.Combine(profiles, Path.GetRandomFileName())).FullName;

    /// <summary>Runs the program once. An error in its log fails the test.</summary>
    public void Play(Action<Journey> story)
    {
        using var aside = Host.Interlude();
        using var game = new Journey(Server, ProfileFolder);
        story(game);
        game.DemandCleanLog();
    }

    public void Dispose()
    {
        if (neighbour is not null) return;
        if (sharedServer is null) Server.Dispose();
        Directory.Delete(profiles, recursive: true);
    }
}
