using System.Text.RegularExpressions;

namespace Yorunami.Protocol;

/// <summary>What nobody writes for others to read, whatever its letter case and however it is spaced out.</summary>
/// <param name="rows">Regular expressions, joined by "#".</param>
public sealed class ForbiddenWords(IEnumerable<string> rows)
{
    public const char Mask = '*';

    private const string Nothing = "(?!)";

    private readonly string words = string.Join('|', rows
        .SelectMany(row => Prepared(row).Split('#', StringSplitOptions.RemoveEmptyEntries)).DefaultIfEmpty(Nothing));

    /// <summary>The text as it is searched.</summary>
    public static string Prepared(string text) => text.ToLowerInvariant().Replace(" ", "");

    /// <summary>The first that stands in the text.</summary>
    public string? FindIn(string text) => Regex.Match(Prepared(text), words) is { Success: true } found ? found.Value : null;

    public string MaskIn(string prepared) => Regex.Replace(prepared, words, found => new string(Mask, found.Length));
}
