namespace Yorunami.Engine;

/// <summary>A heading, paragraph or list item, with its links coloured, underlined and ready for a click.</summary>
internal sealed class PageText : Graphic, IPagePart, IClickHandler
{
    private const float MarkerWidth = 40, MarkerGap = 4, LinkTouchMargin = 6;

    private readonly TextLayout words = new(), marker = new();
    private PageView page = null!;
    private PageBlock block = null!;
    private Rect arrangedIn;

    public void Show(PageView view, PageBlock shown, TextStyle style)
    {
        (page, block) = (view, shown);
        words.Set(block.Text, style with { Wrap = true, Markup = false, Alignment = TextAlignment.UpperLeft });
        marker.Set(block.Marker, style with { Alignment = TextAlignment.UpperRight });
    }

    public Vector2 SizeWithin(float width) => new(width, words.PreferredHeight(width));

    public void OnClick(PointerEvent pointer)
    {
        Arrange();
        var point = Transform.ScreenToLocal(pointer.Position);
        var touched = block.Spans.FirstOrDefault(span => span.Link is not null && Covers(span, point));
        if (touched.Link is { } link) page.Follow(link);
    }

    protected override void Draw(in Brush brush, in Matrix3x2 toScreen)
    {
        Arrange();
        foreach (var span in block.Spans)
            if (span.Link is not null) Underline(span, brush, toScreen);
        marker.Draw(brush.Painter, toScreen, brush.Tint);
        words.Draw(brush.Painter, toScreen, brush.Tint);
    }

    private void Arrange()
    {
        if (arrangedIn == Transform.Rect) return;
        arrangedIn = Transform.Rect;
        marker.Arrange(arrangedIn with { X = arrangedIn.X - MarkerWidth - MarkerGap, Width = MarkerWidth });
        words.Arrange(arrangedIn);
        foreach (var span in block.Spans)
            foreach (ref var quad in words.Quads[span.Characters])
                quad.Top = quad.Foot = span.Link is null ? page.StressColor : page.LinkColor;
    }

    private bool Covers(PageSpan span, Vector2 point) =>
        words.Quads[span.Characters].ToArray().Any(quad => quad.Box.Grown(LinkTouchMargin).Contains(point));

    private void Underline(PageSpan span, in Brush brush, in Matrix3x2 toScreen)
    {
        foreach (var quad in words.Quads[span.Characters])
            brush.Painter.Fill((quad.Box with { Y = quad.Box.Y - 2, Height = 1 }).Through(toScreen), quad.Top * brush.Tint);
    }
}
