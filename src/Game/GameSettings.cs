using System.Text.RegularExpressions;
using Microsoft.Extensions.Configuration;
using Microsoft.Extensions.FileProviders;
using Microsoft.Extensions.Primitives;

namespace Yorunami.Game;

/// <summary>
/// The program's settings. The command line (--port 28000) overrides the environment (YORUNAMI_PORT), and the environment
/// overrides settings.json in the data folder.
/// </summary>
internal sealed partial class GameSettings
{
    /// <summary>The environment variable by which a server knows that a game has started it.</summary>
    public const string AttendedVariable = Prefix + "ATTENDED";

    private const string Prefix = "YORUNAMI_";

    // How long a profile can stay taken after its game was closed, since that game may still be writing.
    private static readonly TimeSpan LongestClosing = TimeSpan.FromSeconds(5);

    private readonly IConfiguration fromCommandLineOrEnvironment;

    /// <summary>Reads all settings, and creates the data folder if there is none.</summary>
    /// <exception cref="DataFolderException">The data folder can't be created.</exception>
    /// <exception cref="FormatException">The command line or settings.json has a mistake.</exception>
    public GameSettings(string[] arguments)
    {
        Arguments = [.. arguments.Where(argument => argument != Options.Server)];
        IsServer = IsForServer(arguments);
        fromCommandLineOrEnvironment = new ConfigurationBuilder()
            .AddEnvironmentVariables(Prefix)
            .AddInMemoryCollection(Options.Read(Arguments))
            .Build();

        DataFolder = CreateFolder(fromCommandLineOrEnvironment["data"] ?? UsersDataFolder);
        var file = SettingsFile.Read(DataFolder);

        var usualProfile = Tool is null ? "default" : "tools";
        var profile = ValueOf("profile", file.Profile) ?? usualProfile;
        if (!ProfileName().IsMatch(profile))
            throw new FormatException("A profile's name has only letters, digits, '-' and '_'.");
        ProfileFolder = Path.Combine(ProfilesFolder, profile);

        // The build leaves this program in artifacts/bin/Game/release, and the content in artifacts/content.
        var builtContent = Path.Combine(AppContext.BaseDirectory, "../../../content");
        ContentFolder = Path.GetFullPath(ValueOf("content", file.Content) ?? builtContent);

        Service = ReadService(ValueOf("service", file.Service), ValueOf("port", file.Port?.ToString()));
    }

    public bool IsServer { get; }

    /// <summary>The name of the developers' tool that is opened instead of the game, or null.</summary>
    public string? Tool => ValueOf("tool", inFile: null);

    /// <summary>The folder with settings.json, the server's store and all profiles.</summary>
    public string DataFolder { get; }

    public string ProfilesFolder => Path.Combine(DataFolder, "profiles");

    /// <summary>The folder with the preferences, the account and the downloads of one player.</summary>
    public string ProfileFolder { get; }

    public string BuiltInFolder => Path.Combine(ContentFolder, "builtin");

    public ServiceConfiguration Service { get; }

    public bool PointsToLocalServer => Service.Production.ResourceServer.IsLoopback;

    public ServerSettings Server => new(Service, Path.Combine(ContentFolder, "server"), Path.Combine(DataFolder, "server"))
    {
        IsAttended = Environment.GetEnvironmentVariable(AttendedVariable) is not null,
    };

    public string[] ServerArguments => [Options.Server, .. Arguments];

    private string[] Arguments { get; }

    private string ContentFolder { get; }

    private static string UsersDataFolder => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "Yorunami");

    public static bool IsForServer(string[] arguments) => arguments.Contains(Options.Server);

    /// <summary>Takes the profile for this program alone, until the result is disposed.</summary>
    /// <returns>Null if another program has the profile open.</returns>
    /// <exception cref="DataFolderException">The folder can't be written to.</exception>
    public IDisposable? OpenProfile() => TranslateErrors(() => FolderLock.Take(ProfileFolder, LongestClosing));

    /// <summary>Calls back whenever somebody has changed settings.json, until the result is disposed.</summary>
    public IDisposable Watch(Action changed)
    {
        // This looks at the file from time to time. A real watcher would be woken by each change of the server's store beside it.
        var folder = new PhysicalFileProvider(DataFolder) { UsePollingFileWatcher = true, UseActivePolling = true };
        return ChangeToken.OnChange(() => folder.Watch(SettingsFile.Name), changed);
    }

    /// <inheritdoc cref="SettingsFile.Read"/>
    public Maintenance ReadMaintenance() => SettingsFile.Read(DataFolder).Maintenance;

    [GeneratedRegex(@"^[\w-]+\z")]
    private static partial Regex ProfileName();

    private static string CreateFolder(string folder) => TranslateErrors(() => Directory.CreateDirectory(folder).FullName);

    private static T TranslateErrors<T>(Func<T> act)
    {
        try
        {
            return act();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            throw new DataFolderException(error);
        }
    }

    private static ServiceConfiguration ReadService(string? path, string? port)
    {
        using var file = path is null ? null : File.OpenRead(path);
        var service = file is null ? ServiceConfiguration.BuiltIn : ServiceConfiguration.Read(file);
        if (port is null) return service;

        var isPort = int.TryParse(port, out var number) && number is > 0 and <= ServiceAddresses.MaxFirstPort;
        if (!isPort)
        {
            throw new FormatException(
                $"The port must lie between 1 and {ServiceAddresses.MaxFirstPort}: the server needs it and the four after it.");
        }

        return service.MovedTo(number);
    }

    // An empty value counts as none. On the command line or in the environment, it also hides the value in the file.
    private string? ValueOf(string setting, string? inFile)
    {
        var value = fromCommandLineOrEnvironment[setting] ?? inFile;
        return value is "" ? null : value;
    }
}
