using System.Text;
using AngleSharp.Dom;
using AngleSharp.Html.Parser;

namespace Yorunami.Engine;

/// <summary>Reads HTML into boxes, texts and pictures. The page's own styles and scripts are ignored.</summary>
internal sealed class PageReader
{
    private const int DeepestNesting = 100;

    private static readonly HashSet<string> BoxTags =
    [
        "h1", "h2", "h3", "h4", "h5", "h6", "p", "div", "section", "article", "aside", "nav", "header", "footer", "blockquote",
        "hr", "ul", "ol", "dl", "dt", "dd", "table", "tr", "th", "td",
    ];

    // The blocks of the box that is being read, and the text that has come since the last of them.
    private readonly List<PageBlock> blocks = [];
    private readonly StringBuilder text = new();
    private readonly List<PageSpan> spans = [];

    private readonly Uri address;

    private PageReader(Uri address) => this.address = address;

    public static (string Title, PageBlock Body) Read(string html, Uri address)
    {
        using var document = new HtmlParser().ParseDocument(html);
        var body = document.Body is null ? PageBlock.Box("body") : new PageReader(address).BoxOf(document.Body, default);
        return (document.Title ?? "", body);
    }

    private static float? LengthOf(IElement image, string name) =>
        int.TryParse(image.GetAttribute(name), out var length) && length > 0 ? length : null;

    private static string MarkerOf(IElement item) =>
        item.ParentElement is { LocalName: "ol" } list ? $"{list.Children.Index(item) + 1}." : "・";

    private PageBlock BoxOf(IElement element, Context context)
    {
        var inside = new PageReader(address);
        inside.ReadChildren(element, context);
        inside.EndText();
        return new PageBlock(PageBlockKind.Box)
        {
            Names = [element.LocalName, .. element.ClassList],
            Id = element.GetAttribute("id"),
            Children = inside.blocks,
            Link = LinkOf(element),
        };
    }

    private void ReadChildren(IElement element, Context context)
    {
        foreach (var child in element.ChildNodes)
        {
            if (child is IText words) Append(words.Data, context);
            if (child is IElement inner && context.Nesting < DeepestNesting)
                Read(inner, context with { Nesting = context.Nesting + 1 });
        }
    }

    private void Read(IElement element, Context context)
    {
        switch (element.LocalName)
        {
            case "script" or "style" or "template": break;
            case "br": text.Append('\n'); break;
            case "img": Add(PictureOf(element, context)); break;
            case "li":
                var marker = PageBlock.Box("marker", PageBlock.Words(MarkerOf(element)));
                var item = BoxOf(element, context) with { Names = ["item"] };
                Add(PageBlock.Box("li", marker, item));
                break;

            // An element with a class may have a style, which only a box can show.
            case var tag when BoxTags.Contains(tag) || element.ClassList.Length > 0: Add(BoxOf(element, context)); break;
            case "a": ReadChildren(element, context with { Link = LinkOf(element) }); break;
            case "strong" or "b" or "em": ReadChildren(element, context with { IsStressed = true }); break;
            default: ReadChildren(element, context); break;
        }
    }

    // Any run of white space becomes one blank.
    private void Append(string words, Context context)
    {
        var start = text.Length;
        foreach (var character in words)
        {
            if (character is not (' ' or '\t' or '\r' or '\n')) text.Append(character);
            else if (text.Length > 0 && text[^1] is not (' ' or '\n')) text.Append(' ');
        }

        // Plain words have no span. A stressed link is shown as any other link.
        if (context.Link is not null || context.IsStressed) spans.Add(new PageSpan(start..text.Length, context.Link));
    }

    private void Add(PageBlock block)
    {
        EndText();
        blocks.Add(block);
    }

    private void EndText()
    {
        var words = text.ToString().TrimEnd(' ', '\n');

        // A link or stress may reach into the blanks that were cut off at the end.
        var within = spans.Select(span => span with { Characters = Clamp(span.Characters.Start)..Clamp(span.Characters.End) });
        if (words.Length > 0) blocks.Add(PageBlock.Words(words, [.. within]));
        text.Clear();
        spans.Clear();

        int Clamp(Index index) => Math.Min(index.Value, words.Length);
    }

    private PageBlock PictureOf(IElement image, Context context) => new(PageBlockKind.Picture)
    {
        Source = Resolve(image.GetAttribute("src")),
        Link = context.Link,
        Width = LengthOf(image, "width"),
        Height = LengthOf(image, "height"),
    };

    private Uri? LinkOf(IElement element) => element.LocalName == "a" ? Resolve(element.GetAttribute("href")) : null;

    // The whole address of a link or picture, or null when the page may not use it. It must not reach the files of this machine.
    private Uri? Resolve(string? reference)
    {
        if (reference is null || !Uri.TryCreate(address, reference, out var uri)) return null;
        return uri.Scheme is "http" or "https" or "mailto" or PageView.MessageScheme ? uri : null;
    }

    private readonly record struct Context(Uri? Link, bool IsStressed, int Nesting);
}
