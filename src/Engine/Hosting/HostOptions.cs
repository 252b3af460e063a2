namespace Yorunami.Engine;

/// <summary>What a host is started with.</summary>
public sealed record HostOptions
{
    /// <summary>The user's own folder: preferences, downloads, saves.</summary>
    public required string DataFolder { get; init; }

    /// <summary>The packed content that ships with the program.</summary>
    public string BuiltInFolder { get; init; } = "";

    public Vector2 ScreenSize { get; init; } = new(1136, 640);

    /// <summary>Shows stand-ins for missing content.</summary>
    public bool IsDevelopment { get; init; }

    public TimeZoneInfo TimeZone { get; init; } = TimeZoneInfo.Local;
}
