namespace Yorunami.Server;

/// <param name="Service">Addresses, cipher key and download account: the same as the client's.</param>
/// <param name="ContentFolder">What the server hands out, as the packer wrote it.</param>
/// <param name="DataFolder">Where the players are stored.</param>
public sealed record ServerSettings(ServiceConfiguration Service, string ContentFolder, string DataFolder)
{
    /// <summary>What a player copies to go on playing on another computer: the store, and beside it every profile.</summary>
    public string SavesFolder => Path.GetDirectoryName(Path.TrimEndingDirectorySeparator(DataFolder)) ?? DataFolder;

    /// <summary>A game has started it, and it leaves when it is no longer needed.</summary>
    public bool IsAttended { get; init; }

    /// <summary>Makes waves, drops and a new city repeatable.</summary>
    public int? Seed { get; init; }

    public Townspeople Townspeople { get; init; } = Townspeople.Lively;

    /// <summary>The clients by which townspeople play in matches; without any, only persons meet there.</summary>
    public ISeatSource? Seats { get; init; }

    /// <summary>Answers wait until the disk has what they tell. Tests need not.</summary>
    public bool SurvivesPowerCuts { get; init; } = true;

    internal string StoreFile => Path.Combine(DataFolder, "server.db");

    /// <summary>A test's own features and deeds.</summary>
    internal IReadOnlyList<Type> Extras { get; init; } = [];
}
