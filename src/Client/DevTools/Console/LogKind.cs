/*
 * Gives each log entry a kind, whose name Capture writes as the entry's first line and by which
 * Named finds the kind again for drawing.
 */
namespace Yorunami.Client;

internal sealed record LogKind(string Name, Color Color)
{
    public static LogKind Info { get; } = new("Log", Color.FromRgb(0x9FB4E0));

    public static LogKind Warning { get; } = new("Warning", Color.FromRgb(0xFFD36B));

    public static LogKind Error { get; } = new("Error", Color.FromRgb(0xFF8A95));

    public static LogKind Exception { get; } = Error with { Name = "Exception" };

    /// <summary>
    /// Must stay below the four kinds, since static initializers run from top to bottom.
    /// </summary>
    private static LogKind[] All { get; } = [Info, Warning, Error, Exception];

    public static LogKind Of(LogEntry entry) => entry.Level switch
    {
        LogLevel.Info => Info,
        LogLevel.Warning => Warning,
        _ => entry.Exception is null ? Error : Exception,
    };

    public static LogKind? Named(string name) => Array.Find(All, kind => kind.Name == name);
}
