using System.Reflection;

namespace Yorunami.Engine;

public sealed record HostOptions
{
    /// <summary>The player's own folder: preferences, downloads, the account.</summary>
    public required string ProfileFolder { get; init; }

    /// <summary>
    /// The folder with the profile folders of all who play on this machine; null when there is only this player's.
    /// </summary>
    public string? ProfilesFolder { get; init; }

    public IEnumerable<string> AllProfileFolders =>
        ProfilesFolder is null ? [ProfileFolder] : Directory.EnumerateDirectories(ProfilesFolder);

    /// <summary>The packed content that ships with the program.</summary>
    public string BuiltInFolder { get; init; } = "";

    public Vector2 ScreenSize { get; init; } = Screen.ReferenceSize;

    public bool MarksMissingPictures { get; init; } =
        typeof(HostOptions).Assembly.GetCustomAttribute<AssemblyConfigurationAttribute>()?.Configuration == "Debug";

    public TimeZoneInfo TimeZone { get; init; } = TimeZoneInfo.Local;
}
