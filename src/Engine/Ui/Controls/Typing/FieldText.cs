namespace Yorunami.Engine;

/// <summary>
/// The text of an input field: literal, with caret and selection, and slid to keep the caret in sight. With a style that wraps
/// it has several lines and slides up instead of sideways.
/// </summary>
public sealed class FieldText : Text
{
    private const float CaretWidth = 2.5f, CaretOverhang = 3, BlinkSeconds = 0.53f, SelectionAlpha = 0.3f, UnderlineWidth = 2;

    private (int Anchor, int Caret)? selection;
    private Range underlined;
    private double blinkingSince;
    private Vector2 slide;

    // Broken by phrase, what was typed would jump between the lines with every key.
    public FieldText() => Style = Style with { Markup = false, BreaksByPhrase = false };

    public Color CaretColor { get; set; } = Color.Black;

    /// <summary>None while the field doesn't have the focus.</summary>
    internal void ShowSelection((int Anchor, int Caret)? value) =>
        (selection, underlined, blinkingSince) = (value, default, Clock.UnscaledTime);

    /// <summary>Underlines an input method's text, and marks the clause that it is converting as if it were selected.</summary>
    internal void ShowUnfinished(int start, Composition unfinished)
    {
        var (from, length) = unfinished.Clause.GetOffsetAndLength(unfinished.Text.Length);
        ShowSelection(length > 0 ? (start + from, start + from + length) : (start + unfinished.Caret, start + unfinished.Caret));
        underlined = start..(start + unfinished.Text.Length);
    }

    /// <summary>The foot of a caret position, on the screen.</summary>
    internal Vector2 FootOf(int index) => Transform.ScreenRect.Min + (Arranged().CaretAt(index).Min - slide - Transform.Rect.Min)
        * Transform.ScreenRect.Size / Vector2.Max(Transform.Size, Vector2.One) - new Vector2(0, 2 * CaretOverhang);

    internal int IndexAt(Vector2 screenPoint) => Arranged().IndexAt(Transform.ScreenToLocal(screenPoint) + slide);

    /// <summary>The caret position so many lines further down, or up.</summary>
    internal int IndexLinesFrom(int index, int lines) =>
        Arranged().IndexAt(Arranged().CaretAt(index).Centre - new Vector2(0, lines * FontSize * Style.LineHeight));

    protected override void Draw(in Brush brush, in Matrix3x2 toScreen)
    {
        var layout = Arranged();
        SlideToCaret(layout);
        var slid = Matrix3x2.CreateTranslation(-slide) * toScreen;
        brush.Painter.PushClip(Transform.Rect.Grown(CaretWidth).Through(toScreen));
        if (selection is var (anchor, caret))
        {
            if (anchor == caret) DrawCaret(brush, slid, layout.CaretAt(caret));
            foreach (var quad in layout.Quads[Math.Min(anchor, caret)..Math.Max(anchor, caret)])
                Mark(brush, slid, quad.Box, SelectionAlpha);
        }
        foreach (var quad in layout.Quads[underlined])
        {
            var line = quad.Box with { Y = quad.Box.Y - CaretOverhang, Height = UnderlineWidth };
            brush.Painter.Fill(line.Through(slid), CaretColor * brush.Tint);
        }
        base.Draw(brush, slid);
        brush.Painter.PopClip();
    }

    private void SlideToCaret(TextLayout layout)
    {
        var (box, caret) = (Transform.Rect, layout.CaretAt(selection?.Caret ?? 0));
        if (!Style.Wrap)
        {
            var x = Math.Min(Math.Max(slide.X, caret.X - box.Max.X), caret.X - box.X);
            slide = new Vector2(Math.Clamp(x, 0, Math.Max(layout.PreferredWidth - box.Width, 0)), 0);
            return;
        }
        var air = FontSize * (Style.LineHeight - 1) / 2;
        var y = Math.Min(Math.Max(slide.Y, caret.Max.Y + air - box.Max.Y), caret.Y - air - box.Y);
        slide = new Vector2(0, Math.Clamp(y, Math.Min(box.Height - PreferredHeight, 0), 0));
    }

    private void DrawCaret(in Brush brush, in Matrix3x2 toScreen, Rect caret)
    {
        var isLit = (int)((Clock.UnscaledTime - blinkingSince) / BlinkSeconds) % 2 == 0;
        if (isLit) Mark(brush, toScreen, caret with { Width = CaretWidth }, 1);
    }

    private void Mark(in Brush brush, in Matrix3x2 toScreen, Rect box, float alpha)
    {
        var area = box with { Y = box.Y - CaretOverhang, Height = box.Height + 2 * CaretOverhang };
        brush.Painter.Fill(area.Through(toScreen), CaretColor.WithAlpha(alpha) * brush.Tint);
    }
}
