namespace Yorunami.Engine;

/// <summary>A run of text, a picture, or a box that holds others.</summary>
internal sealed record PageBlock(PageBlockKind Kind)
{
    /// <summary>A box's tag, then its classes.</summary>
    public string[] Names { get; init; } = [];

    public string? Id { get; init; }
    public List<PageBlock> Children { get; init; } = [];
    public string Text { get; init; } = "";

    /// <summary>The linked or stressed stretches of the text.</summary>
    public PageSpan[] Spans { get; init; } = [];

    public Uri? Source { get; init; }

    /// <summary>Where a box or a picture leads.</summary>
    public Uri? Link { get; init; }

    /// <summary>What a picture asks for; otherwise it has the size of its file.</summary>
    public float? Width { get; init; }

    /// <inheritdoc cref="Width"/>
    public float? Height { get; init; }

    public static PageBlock Box(string name, params IEnumerable<PageBlock> children) =>
        new(PageBlockKind.Box) { Names = [name], Children = [.. children] };

    public static PageBlock Words(string text, params PageSpan[] spans) => new(PageBlockKind.Text) { Text = text, Spans = spans };
}
