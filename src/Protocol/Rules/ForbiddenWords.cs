using System.Text.RegularExpressions;

namespace Yorunami.Protocol;

/// <summary>Finds words that players may not write to others. Letter case and blanks between the letters don't matter.</summary>
/// <param name="rows">Regular expressions, joined by "#".</param>
public sealed class ForbiddenWords(IEnumerable<string> rows)
{
    public const char Mask = '*';

    // A pattern that never matches, for a table without words: an empty pattern would match everything.
    private const string Nothing = "(?!)";

    private readonly string pattern = string.Join('|', rows
        .SelectMany(row => LowerWithoutBlanks(row).Split('#', StringSplitOptions.RemoveEmptyEntries)).DefaultIfEmpty(Nothing));

    public static string LowerWithoutBlanks(string text) => text.ToLowerInvariant().Replace(" ", "");

    public string? FindIn(string text)
    {
        var found = Regex.Match(LowerWithoutBlanks(text), pattern);
        return found.Success ? found.Value : null;
    }

    /// <param name="prepared">A text that <see cref="LowerWithoutBlanks"/> has returned.</param>
    public string MaskIn(string prepared) => Regex.Replace(prepared, pattern, found => new string(Mask, found.Length));
}
