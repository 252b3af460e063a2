using static Yorunami.Pack.Prose;

namespace Yorunami.Pack;

/// <summary>
/// Lays out the web pages. Texts whose keys begin with the same name share a page. Only the notices and the events have a page
/// for each text: they are boards, which show one entry beside the list of all entries. The classes of the HTML elements are
/// those that page.css and the game's page view know.
/// </summary>
internal sealed class Site(ContentTree content, WorldSources world, PagePictures pictures)
{
    private const string LoadingScreenTips = "tip";

    // The first word begins the keys of a board's texts. The second word is the name of the board's first page.
    private static readonly OrderedDictionary<string, string> Boards = new() { ["notice"] = "notices", ["events"] = "events" };

    private readonly Prose prose = new(content, world, pictures);
    private readonly Dictionary<string, SourceRow> heads = world["pages"].ToDictionary(row => row["name"]);

    public IEnumerable<(string Name, string Html)> Pages()
    {
        foreach (var group in world["texts"].GroupBy(text => text["key"].Split('.')[0]))
        {
            if (group.Key == LoadingScreenTips) continue;

            List<SourceRow> texts = [.. group];
            if (Boards.TryGetValue(group.Key, out var board))
            {
                foreach (var text in texts) yield return BoardPage(board, texts, text);
            }
            else
            {
                yield return Sheet(group.Key, texts);
            }
        }
    }

    // The game shows the heading above the page. The page itself may have another title.
    private static string Document(string heading, string look, string body) => $"""
        <!DOCTYPE html>
        <html lang="ja">
        <head><meta charset="utf-8"><title>{Escaped(heading)}</title><link rel="stylesheet" href="page.css"></head>
        <body class="{look}">
        {body}
        </body>
        </html>
        """;

    // The first entry's page has the name of the board, so that the board opens with this entry.
    private static string PageOf(string board, List<SourceRow> entries, SourceRow entry) =>
        entry == entries[0] ? board : entry["key"].Replace('.', '-');

    private SourceRow HeadOf(string name, SourceRow text) =>
        heads.GetValueOrDefault(name) ?? throw text.Fault($"pages.csv has no row '{name}'");

    private (string Name, string Html) Sheet(string name, List<SourceRow> texts)
    {
        var head = HeadOf(name, texts[0]);
        var textsBesidePicture = head.OptionalInt("beside");
        var opening = Opening(head, texts.Take(textsBesidePicture));
        var sections = Sections(texts.Skip(textsBesidePicture));
        return (name, Document(head["heading"], "sheet", string.Join('\n', Title(head), opening, sections, Hint(head))));
    }

    private static string Title(SourceRow head)
    {
        if (head["title"] == "") return "";

        var topic = head["topic"] == "" ? "" : $"""<span class="topic">{Escaped(head["topic"])}</span>""";
        return $"<header>{topic}<h1>{Escaped(head["title"])}</h1></header><hr>";
    }

    private string Opening(SourceRow head, IEnumerable<SourceRow> texts) => head["picture"] == ""
        ? ""
        : $"""<div class="beside">{pictures.Illustration(head)}<div>{Sections(texts)}</div></div>""";

    private string Sections(IEnumerable<SourceRow> texts) => string.Join('\n', texts.Select(text =>
    {
        var title = text["title"] == "" ? "" : $"<h2>{Escaped(text["title"])}</h2>";
        return title + prose.Html(text);
    }));

    // A page without a hint has no button of its own that closes it. The player closes the game's view in which it is shown.
    private string Hint(SourceRow head)
    {
        if (head["hint"] == "") return "";

        var face = pictures.Face(head);
        var speaker = head.FindIn(world["units"], "id", head["speaker"]);
        return $"""
            <aside class="hint">{face}<div>
            <div class="speaker">{Escaped(speaker["name"])}</div>{Line(head["hint"])}
            </div></aside>
            <footer><div></div><a id="close" class="button" href="game:OnClose">閉じる</a></footer>
            """;
    }

    private (string Name, string Html) BoardPage(string board, List<SourceRow> entries, SourceRow shown)
    {
        var tabs = Boards.Values.Select(tab =>
        {
            var look = tab == board ? "tab open" : "tab";
            return $"""<a id="{tab}" class="{look}" href="{tab}.html">{Escaped(heads[tab]["title"])}</a>""";
        });
        var list = entries.Select(entry => Entry(PageOf(board, entries, entry), entry, entry == shown));
        var body = $"""
            <nav><div class="tabs">{string.Concat(tabs)}</div>
            {string.Join('\n', list)}</nav>
            <article>{pictures.Banner(HeadOf(shown["key"], shown))}<h3>{Escaped(shown["title"])}</h3>{prose.Html(shown)}</article>
            """;
        return (PageOf(board, entries, shown), Document(heads[board]["heading"], "board", body));
    }

    private string Entry(string page, SourceRow text, bool isChosen)
    {
        // The "!" at the end of a topic says that the event is going on now.
        var topic = HeadOf(text["key"], text)["topic"];
        var tagLook = topic.EndsWith('!') ? "tag running" : "tag";
        var entryLook = isChosen ? "entry chosen" : "entry";
        return $"""
            <a id="{text["key"]}" class="{entryLook}" href="{page}.html">{Escaped(text["title"])}
            <span class="{tagLook}">{Escaped(topic.TrimEnd('!'))}</span></a>
            """;
    }
}
