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
    private const string ServerFlag = "--server";

    // A game whose window has just closed may still be writing.
    private static readonly TimeSpan LongestClosing = TimeSpan.FromSeconds(5);

    private readonly IConfiguration values;

    /// <exception cref="DataFolderException">There is no data folder, and none can be made.</exception>
    public GameSettings(string[] arguments)
    {
        Arguments = [.. arguments.Where(argument => argument != ServerFlag)];
        IsServer = IsForServer(arguments);

        var given = new ConfigurationBuilder().AddEnvironmentVariables("YORUNAMI_").AddCommandLine(Arguments).Build();
        DataFolder = Made(given["data"] ?? UsersDataFolder);

        // Polled: a watcher on this folder would wake at every write of the server's store.
        var folder = new PhysicalFileProvider(DataFolder) { UsePollingFileWatcher = true, UseActivePolling = true };
        values = new ConfigurationBuilder()
            .AddJsonFile(folder, "settings.json", optional: true, reloadOnChange: IsServer)
            .AddConfiguration(given)
            .Build();

        var profile = values["profile"] ?? (Tool is null ? "default" : "tools");
        ProfileFolder = ProfileName().IsMatch(profile)
            ? Path.Combine(ProfilesFolder, profile)
            : throw new FormatException("A profile's name has only letters, digits, '-' and '_'.");
        Service = ReadService();
    }

    public bool IsServer { get; }

    /// <summary>The developer's tool to open in place of the game.</summary>
    public string? Tool => Given("tool");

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
        IsAttended = values.GetValue<bool>("attended"),
    };

    public Maintenance Maintenance => values.GetSection("maintenance").Get<Maintenance>() ?? new Maintenance();

    public string[] ServerArguments => [ServerFlag, "--attended", "true", .. Arguments];

    private string[] Arguments { get; }

    private string ContentFolder =>
        Path.GetFullPath(Given("content") ?? Path.Combine(AppContext.BaseDirectory, "../../../content"));

    private static string UsersDataFolder => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "Yorunami");

    public static bool IsForServer(string[] arguments) => arguments.Contains(ServerFlag);

    /// <summary>Keeps the profile for this program until that ends.</summary>
    /// <returns>None while another program has it open.</returns>
    /// <exception cref="DataFolderException">Nothing can be kept there.</exception>
    public IDisposable? OpenProfile() => InPlace(() => FolderLock.Take(ProfileFolder, LongestClosing));

    /// <summary>Calls back whenever settings.json was edited.</summary>
    public IDisposable Watch(Action changed) => ChangeToken.OnChange(values.GetReloadToken, changed);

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

    private string? Given(string setting) => values[setting] is { Length: > 0 } value ? value : null;

    private ServiceConfiguration ReadService()
    {
        using var file = Given("service") is { } path ? File.OpenRead(path) : null;
        var service = file is null ? ServiceConfiguration.BuiltIn : ServiceConfiguration.Read(file);
        return values.GetValue<int?>("port") switch
        {
            null => service,
            { } port and > 0 and <= ServiceAddresses.LastFirstPort => service.MovedTo(port),
            _ => throw new FormatException(
                $"The port must lie between 1 and {ServiceAddresses.LastFirstPort}: the server needs it and the four after it."),
        };
    }
}
