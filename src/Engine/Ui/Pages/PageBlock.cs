namespace Yorunami.Engine;

/// <summary>One of the things that a page has one below the other.</summary>
internal sealed record PageBlock(PageBlockKind Kind)
{
    public string Text { get; init; } = "";

    /// <summary>The linked or stressed stretches of the text.</summary>
    public PageSpan[] Spans { get; init; } = [];

    /// <summary>How many lists it stands in.</summary>
    public int Depth { get; init; }

    /// <summary>The bullet or number of a list item.</summary>
    public string Marker { get; init; } = "";

    public Uri? Source { get; init; }

    /// <summary>Where a picture leads.</summary>
    public Uri? Link { get; init; }

    /// <summary>The width that a picture asks for; otherwise it has that of its file.</summary>
    public float? Width { get; init; }
}
