using System.Text.RegularExpressions;

namespace Yorunami.Protocol;

/// <summary>What nobody writes for others to read, whatever its letter case and however it is spaced out.</summary>
/// <param name="rows">Regular expressions, joined by "#".</param>
public sealed class ForbiddenWords(IEnumerable<string> rows)
{
    public const char Mask = '*';

    private readonly List<Regex> words =
    [
        .. rows.SelectMany(row => Prepared(row).Split('#', StringSplitOptions.RemoveEmptyEntries)).Select(word => new Regex(word)),
    ];

    /// <summary>The text as it is searched.</summary>
    public static string Prepared(string text) => text.ToLowerInvariant().Replace(" ", "");

    /// <summary>The first that stands in the text.</summary>
    public string? FindIn(string text) =>
        words.Select(word => word.Match(Prepared(text))).FirstOrDefault(found => found.Success)?.Value;

    public string MaskIn(string prepared) =>
        words.Aggregate(prepared, (text, word) => word.Replace(text, found => new string(Mask, found.Length)));
}
