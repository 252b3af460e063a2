namespace Yorunami.Server;

/// <param name="Service">The addresses, the cipher key and the download account, which are the same as the client's.</param>
/// <param name="ContentFolder">The folder of packed content, which the server hands out.</param>
public sealed record ServerSettings(ServiceConfiguration Service, string ContentFolder, string StoreFolder)
{
    /// <summary>
    /// The folder that a player copies to go on playing on another computer. It holds the store and, beside it, every profile.
    /// </summary>
    public string SavesFolder => Path.GetDirectoryName(Path.TrimEndingDirectorySeparator(StoreFolder)) ?? StoreFolder;

    /// <summary>Whether the server was started by a game. If so, it ends when no game needs it any more.</summary>
    public bool IsAttended { get; init; }

    /// <summary>The seed that makes waves, drops and a new city repeatable, or null to leave them to chance.</summary>
    public int? Seed { get; init; }

    public Townspeople Townspeople { get; init; } = Townspeople.Lively;

    /// <summary>The source of the seats by which townspeople play in matches. If it is null, only persons play in them.</summary>
    public ISeatSource? Seats { get; init; }

    /// <summary>Whether the server answers requests only when their changes are on the disk. Tests don't need that.</summary>
    public bool SurvivesPowerCuts { get; init; } = true;

    internal string StoreFile => Path.Combine(StoreFolder, "server.db");

    /// <summary>The features and deeds that a test adds to the server's own.</summary>
    internal IReadOnlyList<Type> ExtraServices { get; init; } = [];
}
