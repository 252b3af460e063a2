using System.Reflection;

namespace Yorunami.Engine;

/// <summary>What a host is started with.</summary>
public sealed record HostOptions
{
    /// <summary>The player's own folder: preferences, downloads, the account.</summary>
    public required string ProfileFolder { get; init; }

    /// <summary>Holds the folders of all who play on this machine; none where the player's own stands alone.</summary>
    public string? ProfilesFolder { get; init; }

    /// <summary>The player's own folder, and those of the others.</summary>
    public IEnumerable<string> AllProfileFolders =>
        ProfilesFolder is null ? [ProfileFolder] : Directory.EnumerateDirectories(ProfilesFolder);

    /// <summary>The packed content that ships with the program.</summary>
    public string BuiltInFolder { get; init; } = "";

    public Vector2 ScreenSize { get; init; } = Screen.ReferenceSize;

    /// <summary>Shows stand-ins for missing content. A debug build does unless told otherwise.</summary>
    public bool IsDevelopment { get; init; } =
        typeof(HostOptions).Assembly.GetCustomAttribute<AssemblyConfigurationAttribute>()?.Configuration == "Debug";

    public TimeZoneInfo TimeZone { get; init; } = TimeZoneInfo.Local;
}
