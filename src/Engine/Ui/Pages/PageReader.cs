using System.Text;
using AngleSharp.Dom;
using AngleSharp.Html.Parser;

namespace Yorunami.Engine;

/// <summary>Reduces HTML to headings, paragraphs, list items, pictures and rules. Styles and scripts play no part.</summary>
internal sealed class PageReader
{
    private const int DeepestNesting = 100;

    private readonly List<PageBlock> blocks = [];
    private readonly StringBuilder text = new();
    private readonly Uri address;
    private readonly List<PageSpan> spans = [];
    private string marker = "";

    private PageReader(Uri address) => this.address = address;

    public static List<PageBlock> Read(string html, Uri address)
    {
        var reader = new PageReader(address);
        using var document = new HtmlParser().ParseDocument(html);
        if (document.Body is { } body) reader.ReadBlock(body, default, default);
        return reader.blocks;
    }

    private void Read(INode node, Context around)
    {
        if (node is IText words) Append(words.Data, around);
        if (node is not IElement element || around.Nesting == DeepestNesting) return;
        var inside = around with { Nesting = around.Nesting + 1 };
        switch (element.LocalName)
        {
            case "script" or "style" or "template": break;
            case "br": text.Append('\n'); break;
            case "hr": Add(new PageBlock(PageBlockKind.Rule), around); break;
            case "img": Add(PictureOf(element, around), around); break;
            case "a": ReadChildren(element, inside with { Link = Resolve(element.GetAttribute("href")) }); break;
            case "strong" or "b" or "em": ReadChildren(element, inside with { IsStressed = true }); break;
            case "h1": ReadBlock(element, around, inside with { Kind = PageBlockKind.Title }); break;
            case "h2" or "h3" or "h4" or "h5" or "h6" or "dt":
                ReadBlock(element, around, inside with { Kind = PageBlockKind.Heading });
                break;
            case "ul" or "ol": ReadBlock(element, around, inside with { Depth = around.Depth + 1 }); break;
            case "li": ReadBlock(element, around, inside, MarkerOf(element)); break;
            case "p" or "div" or "section" or "article" or "header" or "footer" or "blockquote" or "dd" or "tr":
                ReadBlock(element, around, inside);
                break;
            default: ReadChildren(element, inside); break;
        }
    }

    private void ReadBlock(IElement element, Context around, Context inside, string? itemMarker = null)
    {
        EndText(around);
        marker = itemMarker ?? marker;
        ReadChildren(element, inside);
        EndText(inside);
        if (itemMarker is not null) marker = "";
    }

    private void ReadChildren(IElement element, Context context)
    {
        foreach (var child in element.ChildNodes) Read(child, context);
    }

    private void Append(string words, Context context)
    {
        var start = text.Length;
        foreach (var character in words)
        {
            if (character is not (' ' or '\t' or '\r' or '\n')) text.Append(character);
            else if (text.Length > 0 && text[^1] is not (' ' or '\n')) text.Append(' ');
        }
        if (context.Link is not null || context.IsStressed) spans.Add(new PageSpan(start..text.Length, context.Link));
    }

    private void Add(PageBlock block, Context context)
    {
        EndText(context);
        blocks.Add(block with { Depth = context.Depth });
    }

    private void EndText(Context context)
    {
        var words = text.ToString().TrimEnd(' ', '\n');
        if (words.Length > 0)
        {
            var within = spans.ConvertAll(
                span => span with { Characters = Clamp(span.Characters.Start)..Clamp(span.Characters.End) });
            blocks.Add(new PageBlock(context.Kind) { Text = words, Spans = [.. within], Depth = context.Depth, Marker = marker });
            marker = "";
        }
        text.Clear();
        spans.Clear();

        int Clamp(Index index) => Math.Min(index.Value, words.Length);
    }

    private PageBlock PictureOf(IElement image, Context context) => new(PageBlockKind.Picture)
    {
        Source = Resolve(image.GetAttribute("src")),
        Link = context.Link,
        Width = int.TryParse(image.GetAttribute("width"), out var width) && width > 0 ? width : null,
    };

    private static string MarkerOf(IElement item) =>
        item.ParentElement is { LocalName: "ol" } list ? $"{list.Children.Index(item) + 1}." : "・";

    /// <summary>A page must not reach the files of this machine.</summary>
    private Uri? Resolve(string? reference) =>
        reference is not null && Uri.TryCreate(address, reference, out var uri) && uri.Scheme is "http" or "https" or "mailto"
            ? uri
            : null;

    private readonly record struct Context(PageBlockKind Kind, int Depth, Uri? Link, bool IsStressed, int Nesting);
}
