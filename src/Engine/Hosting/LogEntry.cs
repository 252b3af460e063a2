using System.Text.RegularExpressions;

namespace Yorunami.Engine;

public sealed partial record LogEntry(LogLevel Level, string Text, Exception? Exception = null)
{
    public override string ToString() => Exception is null ? $"{Level}: {Text}" : $"{Level}: {Text}: {Exception}";

    /// <summary>The entry without its level, and without the stack of its exception.</summary>
    public string Message =>
        ColorTag().Replace(Exception is null ? Text : $"{Text}: {Exception.GetType().Name}: {Exception.Message}", "");

    /// <summary>Whether the entry is left out on a player's terminal.</summary>
    internal bool IsQuiet { get; init; } = Level == LogLevel.Info;

    internal string PlainText => ColorTag().Replace(ToString(), "");

    internal void WriteToConsole()
    {
        try
        {
            (Level == LogLevel.Info ? Console.Out : Console.Error).WriteLine(PlainText);
        }
        catch (IOException)
        {
            // A desktop may send what the console gets to a file, whose disk may be full.
        }
    }

    [GeneratedRegex("</?color[^>]*>")]
    private static partial Regex ColorTag();
}
