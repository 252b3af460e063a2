using System.Text.Encodings.Web;
using System.Text.RegularExpressions;
using System.Text.Unicode;

namespace Yorunami.Pack;

/// <summary>Turns the lines of a text into paragraphs, lists and tables. The world's README shows how they are written.</summary>
internal sealed partial class Prose(ContentTree content, WorldSources world, PagePictures pictures)
{
    private const char Bullet = '・', CellBorder = '|', ColumnNames = '!';
    private const int LongestKey = 8;

    private static readonly HtmlEncoder Encoder = HtmlEncoder.Create(UnicodeRanges.All);

    public static string Escaped(string text) => Encoder.Encode(text);

    public static string Line(string text) => string.Join("<br>", text.Split(@"\n").Select(line =>
        Link().Replace(Stress().Replace(Escaped(line), "<strong>$1</strong>"), """<a href="$2.html">$1</a>""")));

    public string Html(SourceRow text) => Html(text["japanese"].Split(@"\n").SelectMany(Filled).ToList(), text);

    private IEnumerable<string> Filled(string line) => line switch
    {
        RatesTable.Placeholder => RatesTable.Rows(world),
        BorrowedWorks.Placeholder => BorrowedWorks.Rows(content),
        _ => [line],
    };

    private string Html(List<string> lines, SourceRow text)
    {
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

    private static string TagOf(string line) => line.StartsWith(Bullet) ? "ul" : line.Contains(CellBorder) ? "table" : "p";

    private static bool IsPicture(string cell) => cell is ['[', .., ']'];

    private string Rows(List<string> rows, SourceRow text)
    {
        var firstShaded = rows[0].StartsWith(ColumnNames) ? 1 : 0;
        var keyLook =
            rows.Exists(row => row.Split(CellBorder).First(cell => !IsPicture(cell)).Length > LongestKey) ? "key long" : "key";
        return string.Concat(rows.Select((row, index) =>
        {
            var look = row.StartsWith(ColumnNames) ? "columns" : index % 2 == firstShaded ? "shaded" : "";
            return $"""<tr class="{look}">{Cells(row.TrimStart(ColumnNames).Split(CellBorder), keyLook, text)}</tr>""";
        }));
    }

    private string Cells(string[] cells, string keyLook, SourceRow text)
    {
        var key = Array.FindIndex(cells, cell => !IsPicture(cell));
        return string.Concat(cells.Select((cell, index) => IsPicture(cell)
            ? $"""<td class="sign">{pictures.Sign(cell[1..^1], text)}</td>"""
            : $"""<td class="{(index == key ? keyLook : cell.StartsWith('×') ? "figure" : "")}">{Line(cell)}</td>"""));
    }

    [GeneratedRegex(@"\*\*(.+?)\*\*")]
    private static partial Regex Stress();

    [GeneratedRegex(@"\[([^\]]+)\]\(([\w-]+)\)")]
    private static partial Regex Link();
}
