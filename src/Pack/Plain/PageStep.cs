/*
 * Builds HTML pages from one text table in a single job, which has that table as its only source.
 * Rows become sections, and those with the same page name are joined in table order, even if other
 * rows lie between them. Grouping reads the whole table before the first page is made.
 */
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Unicode;

namespace Yorunami.Pack;

/// <summary>The server's web pages: the world's texts "terms.01", "terms.02" and so on become "pages/terms.html".</summary>
public sealed class PageStep : PackStep
{
    private const string Texts = "World/texts.csv";
    /// <summary>
    /// With all ranges allowed, Japanese stays readable instead of becoming numeric escapes, while
    /// "&lt;" and "&amp;" are still escaped.
    /// </summary>
    private static readonly HtmlEncoder Html = HtmlEncoder.Create(UnicodeRanges.All);

    public override string[] Code => ["Pack/Plain/PageStep.cs"];

    public override IEnumerable<PackJob> Plan(ContentTree content) =>
        [new PackJob("pages", [Texts], () => Pages(content.ReadText(Texts)))];

    private static IEnumerable<PackedAsset> Pages(string table) =>
        ReadSections(table).Where(IsOnPage).GroupBy(section => section.Page).Select(Page);

    /// <summary>
    /// Only the beginning counts, so a key like "chat2.01" is left out too.
    /// </summary>
    private static bool IsOnPage(Section section) => !section.Page.StartsWith("tip") && !section.Page.StartsWith("chat");

    private static IEnumerable<Section> ReadSections(string table)
    {
        using var row = new TableReader(table);
        while (row.Read())
        {
            // "terms.02" gives "terms", and "notice.01" lands on "notices".
            var prefix = row["key"].Split('.')[0];
            yield return new Section(prefix == "notice" ? "notices" : prefix, row["title"], row["japanese"]);
        }
    }

    private static PackedAsset Page(IGrouping<string, Section> sections)
    {
        var html = $"""
            <!DOCTYPE html>
            <html lang="ja">
            <head><meta charset="utf-8"><title>{Html.Encode(sections.First().Title)}</title></head>
            <body>
            {string.Join('\n', sections.Select(Markup))}
            </body>
            </html>
            """;
        return new PackedAsset($"pages/{sections.Key}.html", Encoding.UTF8.GetBytes(html)) { Place = PackedAsset.Served };
    }

    /// <summary>
    /// Splits at a backslash followed by "n", not at a real line break. Encoding comes before
    /// joining, or the break tags would be escaped too.
    /// </summary>
    private static string Markup(Section section) =>
        (section.Title == "" ? "" : $"<h2>{Html.Encode(section.Title)}</h2>\n")
        + $"<p>{string.Join("<br>", section.Text.Split(@"\n").Select(Html.Encode))}</p>";

    private sealed record Section(string Page, string Title, string Text);
}
