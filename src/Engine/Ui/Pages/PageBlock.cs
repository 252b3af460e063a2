namespace Yorunami.Engine;

/// <summary>A part of a page: a text, a picture, or a box with other blocks.</summary>
internal sealed record PageBlock(PageBlockKind Kind)
{
    /// <summary>The names by which a box finds its style: first its tag, then its classes.</summary>
    public string[] Names { get; init; } = [];

    public string? Id { get; init; }
    public List<PageBlock> Children { get; init; } = [];
    public string Text { get; init; } = "";

    public PageSpan[] Spans { get; init; } = [];

    public Uri? Source { get; init; }

    public Uri? Link { get; init; }

    /// <summary>The width that the page gives a picture; without it, the picture has the width of its file.</summary>
    public float? Width { get; init; }

    public float? Height { get; init; }

    public static PageBlock Box(string name, params IEnumerable<PageBlock> children) =>
        new(PageBlockKind.Box) { Names = [name], Children = [.. children] };

    public static PageBlock Words(string text, params PageSpan[] spans) => new(PageBlockKind.Text) { Text = text, Spans = spans };
}
