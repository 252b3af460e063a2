using System.Reflection;

namespace Yorunami.Engine;

/// <summary>What a host is started with.</summary>
public sealed record HostOptions
{
    /// <summary>The user's own folder: preferences, downloads, saves.</summary>
    public required string DataFolder { get; init; }

    /// <summary>Holds the data folders of all who play on this machine; none where the user's own stands alone.</summary>
    public string? ProfilesFolder { get; init; }

    /// <summary>The user's own folder, and those of the others.</summary>
    public IEnumerable<string> AllDataFolders =>
        ProfilesFolder is null ? [DataFolder] : Directory.EnumerateDirectories(ProfilesFolder);

    /// <summary>The packed content that ships with the program.</summary>
    public string BuiltInFolder { get; init; } = "";

    public Vector2 ScreenSize { get; init; } = Screen.ReferenceSize;

    /// <summary>Shows stand-ins for missing content. A debug build does unless told otherwise.</summary>
    public bool IsDevelopment { get; init; } =
        typeof(HostOptions).Assembly.GetCustomAttribute<AssemblyConfigurationAttribute>()?.Configuration == "Debug";

    public TimeZoneInfo TimeZone { get; init; } = TimeZoneInfo.Local;
}
