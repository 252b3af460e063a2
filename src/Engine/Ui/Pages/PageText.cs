/*
 * Lays out a text of a page, draws it with its links underlined, and passes a clicked link to the
 * page. Show sets the words and style, and Fit takes the given width and the height that the
 * layout prefers at it. Draw and OnClick both call Arrange first, because they read the character
 * quads that it places and colours.
 */
namespace Yorunami.Engine;

/// <summary>Shows a text of a page, whose links are coloured and underlined and can be clicked.</summary>
internal sealed class PageText : Graphic, IPagePart, IClickHandler
{
    private const float LinkTouchMargin = 6, UnderlineDepth = 2, UnderlineThickness = 1;

    private readonly TextLayout layout = new();
    private PageView page = null!;
    private PageBlock block = null!;
    private Rect arrangedIn;

    /// <summary>
    /// Rounding up and adding one leaves some room to spare: 80.2 becomes 82.
    /// </summary>
    public float NaturalWidth => MathF.Ceiling(layout.PreferredWidth) + 1;
    public bool IsRigid => false;

    public void Show(PageView view, PageBlock shown, TextStyle style)
    {
        page = view;
        block = shown;

        // The box around the text may be a link itself. So a text without links lets clicks through to the box.
        Touchable = shown.Spans.Any(span => span.Link is not null);
        layout.Set(block.Text, style);
    }

    public void Fit(float width) => Transform.Size = new Vector2(width, layout.PreferredHeight(width));

    public void OnClick(PointerEvent pointer)
    {
        Arrange();
        var point = Transform.ScreenToLocal(pointer.Position);
        // If no link is hit, this is the default span, whose Link is null, so nothing is followed.
        var touched = block.Spans.FirstOrDefault(span => span.Link is not null && Covers(span, point));
        if (touched.Link is { } link) page.Follow(link);
    }

    protected override void Draw(in Brush brush, in Matrix3x2 toScreen)
    {
        Arrange();
        foreach (var span in block.Spans)
            if (span.Link is not null) Underline(span, brush, toScreen);
        layout.Draw(brush.Painter, toScreen, brush.Tint);
    }

    private void Arrange()
    {
        // The layout is only repeated when the rectangle has changed.
        if (arrangedIn == Transform.Rect) return;
        arrangedIn = Transform.Rect;
        layout.Arrange(arrangedIn);
        foreach (var span in block.Spans)
        {
            // A span's character range is used directly as a range of quads, so both must count
            // alike.
            foreach (ref var quad in layout.Quads[span.Characters])
                quad.TopColor = quad.FootColor = span.Link is null ? page.StressColor : page.LinkColor;
        }
    }

    private bool Covers(PageSpan span, Vector2 point) =>
        layout.ReadOnlyQuads[span.Characters].ToArray().Any(quad => quad.Box.Grown(LinkTouchMargin).Contains(point));

    private void Underline(PageSpan span, in Brush brush, in Matrix3x2 toScreen)
    {
        foreach (var quad in layout.ReadOnlyQuads[span.Characters])
        {
            var line = quad.Box with { Y = quad.Box.Y - UnderlineDepth, Height = UnderlineThickness };
            brush.Painter.Fill(line.Through(toScreen), quad.TopColor * brush.Tint);
        }
    }
}
