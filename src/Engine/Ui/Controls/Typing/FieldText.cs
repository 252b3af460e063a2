namespace Yorunami.Engine;

/// <summary>
/// The text of an input field, with its caret and selection. A text that is longer than its box slides sideways to keep the caret
/// in sight. A text whose style wraps has several lines, and slides up instead.
/// </summary>
public sealed class FieldText : Text
{
    private const float CaretWidth = 2.5f, CaretOverhang = 3, BlinkSeconds = 0.53f, SelectionAlpha = 0.3f, UnderlineWidth = 2;

    // How far below a caret an input method may show its list of words, in screen units.
    private const float RoomBelowCaret = 6;

    private (int Anchor, int Caret)? selection;
    private Range underlined;
    private double blinkingSince;

    // How far the text has slid to the left and down. Several lines slide up, so their y is negative.
    private Vector2 slide;

    // With breaks by phrase, words would jump between the lines while the player types.
    public FieldText() => Style = Style with { Markup = false, BreaksByPhrase = false };

    public Color CaretColor { get; set; } = Color.Black;

    /// <summary>Sets the selection, or removes it with null when the field loses the focus.</summary>
    internal void ShowSelection((int Anchor, int Caret)? value)
    {
        selection = value;
        underlined = default;
        blinkingSince = Clock.UnscaledTime;
    }

    /// <summary>Underlines an input method's unfinished text, and marks the clause that is being converted.</summary>
    internal void ShowUnfinished(int start, Composition unfinished)
    {
        var (from, length) = unfinished.Clause.GetOffsetAndLength(unfinished.Text.Length);
        var caret = start + unfinished.Caret;
        ShowSelection(length > 0 ? (start + from, start + from + length) : (caret, caret));
        underlined = start..(start + unfinished.Text.Length);
    }

    internal Vector2 ScreenPointBelowCaret(int index)
    {
        var inField = Arranged().CaretAt(index).Min - slide - Transform.Rect.Min;
        var screenUnitsPerUnit = Transform.ScreenRect.Size / Vector2.Max(Transform.Size, Vector2.One);
        return Transform.ScreenRect.Min + inField * screenUnitsPerUnit - new Vector2(0, RoomBelowCaret);
    }

    internal int IndexAt(Vector2 screenPoint) => Arranged().IndexAt(Transform.ScreenToLocal(screenPoint) + slide);

    /// <summary>The caret position some lines below another one, or above it if the number is negative.</summary>
    internal int IndexLinesFrom(int index, int lines) =>
        Arranged().IndexAt(Arranged().CaretAt(index).Centre - new Vector2(0, lines * FontSize * Style.LineHeight));

    protected override void Draw(in Brush brush, in Matrix3x2 toScreen)
    {
        var layout = Arranged();
        SlideToCaret(layout);
        var slid = Matrix3x2.CreateTranslation(-slide) * toScreen;
        brush.Painter.PushClip(Transform.Rect.Grown(CaretWidth).Through(toScreen));
        if (selection is (var anchor, var caret))
        {
            if (anchor == caret) DrawCaret(brush, slid, layout.CaretAt(caret));
            foreach (var quad in layout.ReadOnlyQuads[Math.Min(anchor, caret)..Math.Max(anchor, caret)])
                Mark(brush, slid, quad.Box, SelectionAlpha);
        }
        foreach (var quad in layout.ReadOnlyQuads[underlined])
        {
            var line = quad.Box with { Y = quad.Box.Y - CaretOverhang, Height = UnderlineWidth };
            brush.Painter.Fill(line.Through(slid), CaretColor * brush.Tint);
        }
        base.Draw(brush, slid);
        brush.Painter.PopClip();
    }

    // Slides the text only as far as needed to have the caret in the box, and never beyond the text's own ends. To keep the caret
    // in the box, Min and Max are used, because Math.Clamp would throw if the box is smaller than a line.
    private void SlideToCaret(TextLayout layout)
    {
        var box = Transform.Rect;
        var caret = layout.CaretAt(selection?.Caret ?? 0);
        if (!Style.Wrap)
        {
            var slideWithCaretAtRight = caret.X - box.Max.X;
            var slideWithCaretAtLeft = caret.X - box.X;
            var slideWithEndAtRight = Math.Max(layout.PreferredWidth - box.Width, 0);
            var x = Math.Min(Math.Max(slide.X, slideWithCaretAtRight), slideWithCaretAtLeft);
            slide = new Vector2(Math.Clamp(x, 0, slideWithEndAtRight), 0);
            return;
        }

        // A line reaches half a gap above its letters, and half a gap below them.
        var lineGap = FontSize * (Style.LineHeight - 1);
        var slideWithCaretAtTop = caret.Max.Y + lineGap / 2 - box.Max.Y;
        var slideWithCaretAtFoot = caret.Y - lineGap / 2 - box.Y;
        var slideWithEndAtFoot = Math.Min(box.Height - PreferredHeight, 0);
        var y = Math.Min(Math.Max(slide.Y, slideWithCaretAtTop), slideWithCaretAtFoot);
        slide = new Vector2(0, Math.Clamp(y, slideWithEndAtFoot, 0));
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
