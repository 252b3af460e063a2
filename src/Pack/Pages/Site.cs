using static Yorunami.Pack.Prose;

namespace Yorunami.Pack;

/// <summary>
/// Lays the texts out as pages. Those of a board get a page each, beside the list of them all; any others with one name share
/// a sheet. The classes are those that the game's page view and page.css know.
/// </summary>
internal sealed class Site(ContentTree content, WorldSources world, PagePictures pictures)
{
    private static readonly string[] NoPages = ["tip", "chat"];

    /// <summary>The page of each board, by the name in its texts' keys.</summary>
    private static readonly OrderedDictionary<string, string> Boards = new() { ["notice"] = "notices", ["events"] = "events" };

    private readonly Prose prose = new(content, world, pictures);
    private readonly Dictionary<string, SourceRow> heads = world["pages"].ToDictionary(row => row["name"]);

    public IEnumerable<(string Name, string Html)> Pages() => world["texts"]
        .GroupBy(text => text["key"].Split('.')[0])
        .Where(texts => !NoPages.Any(texts.Key.StartsWith))
        .SelectMany(texts => Boards.TryGetValue(texts.Key, out var board)
            ? texts.Select(text => BoardPage(board, [.. texts], text))
            : [Sheet(texts.Key, [.. texts])]);

    private static string Document(string title, string look, string body) => $"""
        <!DOCTYPE html>
        <html lang="ja">
        <head><meta charset="utf-8"><title>{Escaped(title)}</title><link rel="stylesheet" href="page.css"></head>
        <body class="{look}">
        {body}
        </body>
        </html>
        """;

    private static string PageOf(string board, List<SourceRow> entries, SourceRow entry) =>
        entry == entries[0] ? board : entry["key"].Replace('.', '-');

    private SourceRow HeadOf(string name, SourceRow namedIn) => namedIn.Among(heads.Values, "name", name);

    private (string, string) Sheet(string name, List<SourceRow> texts)
    {
        var head = HeadOf(name, texts[0]);
        var topic = head["topic"] == "" ? "" : $"""<span class="topic">{Escaped(head["topic"])}</span>""";
        var title = head["title"] == "" ? "" : $"<header>{topic}<h1>{Escaped(head["title"])}</h1></header><hr>";
        var besides = head.OptionalInt("beside");
        var opening = head["picture"] == "" ? ""
            : $"""<div class="beside">{pictures.Illustration(head)}<div>{Sections(texts.Take(besides))}</div></div>""";
        var body = string.Join('\n', title, opening, Sections(texts.Skip(besides)), Ending(head));
        return (name, Document(head["heading"], "sheet", body));
    }

    private string Sections(IEnumerable<SourceRow> texts) => string.Join('\n', texts.Select(text =>
        (text["title"] == "" ? "" : $"<h2>{Escaped(text["title"])}</h2>") + prose.Html(text)));

    private string Ending(SourceRow head) => head["hint"] == "" ? "" : $"""
        <aside class="hint">{pictures.Face(head)}<div>
        <div class="speaker">{Escaped(head.Among(world["units"], "id", head["speaker"])["name"])}</div>{Line(head["hint"])}
        </div></aside>
        <footer><div></div><a id="close" class="button" href="game:OnClose">閉じる</a></footer>
        """;

    private (string, string) BoardPage(string board, List<SourceRow> entries, SourceRow shown)
    {
        var tabs = Boards.Values.Select(tab =>
            $"""<a id="{tab}" class="tab{(tab == board ? " open" : "")}" href="{tab}.html">{Escaped(heads[tab]["title"])}</a>""");
        var list = entries.Select(entry => Entry(PageOf(board, entries, entry), entry, entry == shown));
        return (PageOf(board, entries, shown), Document(heads[board]["heading"], "board", $"""
            <nav><div class="tabs">{string.Concat(tabs)}</div>
            {string.Join('\n', list)}</nav>
            <article>{pictures.Banner(HeadOf(shown["key"], shown))}<h3>{Escaped(shown["title"])}</h3>{prose.Html(shown)}</article>
            """));
    }

    // A topic that ends in "!" is a thing that runs just now.
    private string Entry(string page, SourceRow text, bool isChosen)
    {
        var topic = HeadOf(text["key"], text)["topic"];
        return $"""
            <a id="{text["key"]}" class="entry{(isChosen ? " chosen" : "")}" href="{page}.html">{Escaped(text["title"])}
            <span class="tag{(topic.EndsWith('!') ? " running" : "")}">{Escaped(topic.TrimEnd('!'))}</span></a>
            """;
    }
}
