/*
 * Answers each request in a fixed order: odd paths are refused first, then the password is
 * checked, then the maintenance document and the debug list are written from the Maintenance
 * property, and what is left is looked up as a file below the content folder. The property is read
 * at each request, so a change shows in the next answer. The paths and the expected password are
 * worked out once, when the object is made.
 */
using System.Net;
using System.Security.Cryptography;
using System.Text;

namespace Yorunami.Server;

/// <summary>What the server hands out over HTTP.</summary>
public sealed class WebSite(ServerSettings settings, TimeProvider machineClock)
{
    // The first number of the client's own version (GameVersion). If this one were higher, clients would ask for an update.
    private const int ApplicationVersion = 121;

    private static readonly string[] FoldersWithoutPassword = ["/pages/", "/" + RadioFiles.Folder];

    private static readonly HashSet<string> FilesWithoutPassword =
        [.. StartUpBundles.Keys.Select(key => "/" + ResourcePaths.ServerFolder + ResourcePaths.BundleFile(key))];

    private readonly UndamagedFiles undamaged = new();
    private readonly ContentNumbers contentNumbers = new(settings, machineClock);
    private readonly string root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(settings.ContentFolder));
    private readonly byte[] expectedAuthorization = Encoding.UTF8.GetBytes(settings.Service.Common.BasicAuthorization());
    private readonly string maintenancePath = new Uri(settings.Service.Production.MaintainUrl).AbsolutePath;
    private readonly string debugListPath = new Uri(settings.Service.Production.DebugUserUrl).AbsolutePath;

    public Maintenance Maintenance { get; internal set; } = new();

    /// <param name="path">The unescaped path, without the query.</param>
    public WebAnswer Get(string path, string? authorization)
    {
        // Only a whole segment of two dots is refused, after either kind of slash: "/a/../b" gets
        // 404, while "/a..b" goes on.
        if (path.Split('/', '\\').Contains("..") || path.Any(char.IsControl)) return new WebAnswer(HttpStatusCode.NotFound);
        if (!IsOpen(path) && !IsAuthorized(authorization)) return new WebAnswer(HttpStatusCode.Unauthorized);

        if (path == maintenancePath) return new WebAnswer(HttpStatusCode.OK, MaintenanceDocument(Maintenance));
        if (path == debugListPath) return new WebAnswer(HttpStatusCode.OK, Maintenance.DebugPlayers.Replace(" ", ""));

        return FileAt(path);
    }

    internal string AnnounceVersion() => $"{ApplicationVersion}.{contentNumbers.Assign()}";

    private static bool IsOpen(string path) =>
        FoldersWithoutPassword.Any(folder => path.StartsWith(folder, StringComparison.Ordinal))
        || FilesWithoutPassword.Contains(path);

    private bool IsAuthorized(string? authorization) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(authorization ?? ""), expectedAuthorization);

    private WebAnswer FileAt(string path)
    {
        // Path.Join keeps the root even before a part that begins with a slash; Path.Combine would
        // drop it.
        var file = Path.Join(root, ResourcePaths.OnDisk(path));
        if (!File.Exists(file)) return new WebAnswer(HttpStatusCode.NotFound);
        // UndamagedFiles also says no to a missing file, so that case is answered with 404 above
        // and only damage leads to 500.
        if (!undamaged.Has(file)) return new WebAnswer(HttpStatusCode.InternalServerError, $"{path} is damaged");

        return path.EndsWith(".html", StringComparison.Ordinal)
            ? new WebAnswer(HttpStatusCode.OK, Page(file))
            : new WebAnswer(HttpStatusCode.OK, File: file);
    }

    private string Page(string file) =>
        File.ReadAllText(file).Replace("{saves}", WebUtility.HtmlEncode(settings.SavesFolder), StringComparison.Ordinal);

    private string MaintenanceDocument(Maintenance maintenance)
    {
        // One reading of the clock serves both uses. ClosesAt returns no less than this moment, so
        // "closesAt <= now" means that it has begun: a start at 5000 gives 0 when now is 2000, and
        // 1 when now is 6000. If closesAt is null, the comparison is false.
        var now = machineClock.GetUtcNow().ToUnixTimeMilliseconds();
        var closesAt = maintenance.ClosesAt(now);

        // The start of a maintenance that is over isn't sent any more.
        var start = closesAt is null ? null : maintenance.Start;
        return WireJson.Write(new JsonObject
        {
            ["is_maintenance"] = closesAt <= now ? 1 : 0,
            ["is_debug"] = maintenance.DebugPlayers == "" ? 0 : 1,
            ["maintenanceStr"] = maintenance.Message,
            ["startTime"] = start?.ToUnixTimeMilliseconds() ?? 0,
            ["endTime"] = maintenance.End?.ToUnixTimeMilliseconds() ?? 0,
            ["version"] = AnnounceVersion(),
        });
    }
}
