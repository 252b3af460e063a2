using System.Text.RegularExpressions;
using Microsoft.Extensions.Configuration;
using Microsoft.Extensions.FileProviders;
using Microsoft.Extensions.Primitives;

namespace Yorunami.Game;

/// <summary>
/// A setting comes from the command line (--port 28000), else from the environment (YORUNAMI_PORT), else from
/// settings.json in the data folder.
/// </summary>
internal sealed partial class GameSettings
{
    /// <summary>The environment variable by which a server knows that a game has started it.</summary>
    public const string AttendedVariable = Prefix + "ATTENDED";

    private const string Prefix = "YORUNAMI_";

    // A game whose window has just closed may still be writing.
    private static readonly TimeSpan LongestClosing = TimeSpan.FromSeconds(5);

    // What the command line and the environment say.
    private readonly IConfiguration given;

    /// <exception cref="DataFolderException">There is no data folder, and none can be made.</exception>
    /// <exception cref="FormatException">The command line or settings.json has a mistake.</exception>
    public GameSettings(string[] arguments)
    {
        Arguments = [.. arguments.Where(argument => argument != Options.Server)];
        IsServer = IsForServer(arguments);
        given = new ConfigurationBuilder()
            .AddEnvironmentVariables(Prefix)
            .AddInMemoryCollection(Options.Read(Arguments))
            .Build();

        DataFolder = Made(given["data"] ?? UsersDataFolder);
        var file = SettingsFile.Read(DataFolder);
        var profile = Choose("profile", file.Profile) ?? (Tool is null ? "default" : "tools");
        ProfileFolder = ProfileName().IsMatch(profile)
            ? Path.Combine(ProfilesFolder, profile)
            : throw new FormatException("A profile's name has only letters, digits, '-' and '_'.");
        ContentFolder = Path.GetFullPath(
            Choose("content", file.Content) ?? Path.Combine(AppContext.BaseDirectory, "../../../content"));
        Service = ReadService(Choose("service", file.Service), Choose("port", $"{file.Port}"));
    }

    public bool IsServer { get; }

    /// <summary>The developer's tool to open in place of the game.</summary>
    public string? Tool => Choose("tool", inFile: null);

    /// <summary>Holds all that is kept: settings.json, the server's store and every profile.</summary>
    public string DataFolder { get; }

    public string ProfilesFolder => Path.Combine(DataFolder, "profiles");

    /// <summary>One player's preferences, cache and downloads.</summary>
    public string ProfileFolder { get; }

    public string BuiltInFolder => Path.Combine(ContentFolder, "builtin");

    public ServiceConfiguration Service { get; }

    public bool PointsToLocalServer => Service.Production.Web.IsLoopback;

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

    /// <summary>Keeps the profile for this program until that ends.</summary>
    /// <returns>None while another program has it open.</returns>
    /// <exception cref="DataFolderException">Nothing can be kept there.</exception>
    public IDisposable? OpenProfile() => InPlace(() => FolderLock.Take(ProfileFolder, LongestClosing));

    /// <summary>Calls back whenever settings.json was edited.</summary>
    public IDisposable Watch(Action changed)
    {
        // Polled: a watcher on this folder would wake at every write of the server's store.
        var folder = new PhysicalFileProvider(DataFolder) { UsePollingFileWatcher = true, UseActivePolling = true };
        return ChangeToken.OnChange(() => folder.Watch(SettingsFile.Name), changed);
    }

    /// <summary>Reads from settings.json as it is now.</summary>
    /// <inheritdoc cref="SettingsFile.Read"/>
    public Maintenance ReadMaintenance() => SettingsFile.Read(DataFolder).Maintenance;

    [GeneratedRegex(@"^[\w-]+\z")]
    private static partial Regex ProfileName();

    private static string Made(string folder) => InPlace(() => Directory.CreateDirectory(folder).FullName);

    private static T InPlace<T>(Func<T> make)
    {
        try
        {
            return make();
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
        return int.TryParse(port, out var number) && number is > 0 and <= ServiceAddresses.LastFirstPort
            ? service.MovedTo(number)
            : throw new FormatException(
                $"The port must lie between 1 and {ServiceAddresses.LastFirstPort}: the server needs it and the four after it.");
    }

    /// <summary>Returns the setting's value, or none where that is blank.</summary>
    /// <param name="inFile">What settings.json says. It counts only if nothing else says anything.</param>
    private string? Choose(string setting, string? inFile)
    {
        var value = given[setting] ?? inFile;
        return value is "" ? null : value;
    }
}
