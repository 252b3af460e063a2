using System.Text.Encodings.Web;
using System.Text.RegularExpressions;
using System.Text.Unicode;

namespace Yorunami.Pack;

/// <summary>
/// Turns texts into the paragraphs, lists and tables of a web page. The world's README shows how such texts are written.
/// </summary>
internal sealed partial class Prose(ContentTree content, WorldSources world, PagePictures pictures)
{
    private const char Bullet = '・', CellBorder = '|', ColumnNamesMark = '!';

    // The most letters that fit into a narrow key column. The key column of a table is the first one with text.
    private const int LongestNarrowKey = 8;

    private static readonly HtmlEncoder Encoder = HtmlEncoder.Create(UnicodeRanges.All);

    public static string Escaped(string text) => Encoder.Encode(text);

    /// <summary>The HTML of a text with line ends, stressed words and links, but without paragraphs, lists and tables.</summary>
    public static string Line(string text) => string.Join("<br>", text.Split(@"\n").Select(line =>
    {
        var stressed = Stress().Replace(Escaped(line), "<strong>$1</strong>");
        return Link().Replace(stressed, """<a href="$2.html">$1</a>""");
    }));

    public string Html(SourceRow text)
    {
        var lines = text["japanese"].Split(@"\n").SelectMany(Filled).ToList();
        var html = "";
        while (lines.Count > 0)
        {
            var tag = TagOf(lines[0]);
            var run = lines.TakeWhile(line => TagOf(line) == tag).ToList();
            lines.RemoveRange(0, run.Count);
            var inside = tag switch
            {
                "ul" => string.Concat(run.Select(item => $"<li>{Line(item[1..])}</li>")),
                "table" => Rows(run, text),
                _ => string.Join("<br>", run.Select(Line)),
            };
            html += $"<{tag}>{inside}</{tag}>";
        }
        return html;
    }

    private IEnumerable<string> Filled(string line) => line switch
    {
        RatesTable.Placeholder => RatesTable.Rows(world),
        BorrowedWorks.Placeholder => BorrowedWorks.Rows(content),
        _ => [line],
    };

    private static string TagOf(string line)
    {
        if (line.StartsWith(Bullet)) return "ul";
        return line.Contains(CellBorder) ? "table" : "p";
    }

    private static bool IsPicture(string cell) => cell is ['[', .., ']'];

    private static string KeyOf(string row) => row.Split(CellBorder).First(cell => !IsPicture(cell));

    private string Rows(List<string> rows, SourceRow text)
    {
        var firstShaded = rows[0].StartsWith(ColumnNamesMark) ? 1 : 0;
        var hasLongKey = rows.Exists(row => KeyOf(row).Length > LongestNarrowKey);
        var keyLook = hasLongKey ? "key long" : "key";
        return string.Concat(rows.Select((row, index) =>
        {
            var look = index % 2 == firstShaded ? "shaded" : "";
            if (row.StartsWith(ColumnNamesMark)) look = "columns";
            return $"""<tr class="{look}">{Cells(row.TrimStart(ColumnNamesMark).Split(CellBorder), keyLook, text)}</tr>""";
        }));
    }

    private string Cells(string[] cells, string keyLook, SourceRow text)
    {
        var key = Array.FindIndex(cells, cell => !IsPicture(cell));
        return string.Concat(cells.Select((cell, index) =>
        {
            if (IsPicture(cell)) return $"""<td class="sign">{pictures.Sign(cell[1..^1], text)}</td>""";

            // An amount such as ×3 is written large.
            var look = cell.StartsWith('×') ? "figure" : "";
            if (index == key) look = keyLook;
            return $"""<td class="{look}">{Line(cell)}</td>""";
        }));
    }

    [GeneratedRegex(@"\*\*(.+?)\*\*")]
    private static partial Regex Stress();

    [GeneratedRegex(@"\[([^\]]+)\]\(([\w-]+)\)")]
    private static partial Regex Link();
}
