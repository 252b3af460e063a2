namespace Yorunami.Engine;

/// <summary>
/// The line of an input field: literal text with caret and selection, slid sideways to keep the caret in sight.
/// </summary>
public sealed class FieldText : Text
{
    private const float CaretWidth = 2.5f, CaretOverhang = 3, BlinkSeconds = 0.53f, SelectionAlpha = 0.3f;

    private (int Anchor, int Caret)? selection;
    private double blinkingSince;
    private float slide;

    public FieldText() => Style = Style with { Markup = false };

    public Color CaretColor { get; set; } = Color.Black;

    /// <summary>None while the field doesn't have the focus.</summary>
    internal void ShowSelection((int Anchor, int Caret)? value) => (selection, blinkingSince) = (value, Clock.UnscaledTime);

    internal int IndexAt(Vector2 screenPoint) => Arranged().IndexAt(Transform.ScreenToLocal(screenPoint) + new Vector2(slide, 0));

    protected override void Draw(in Brush brush, in Matrix3x2 toScreen)
    {
        var layout = Arranged();
        SlideToCaret(layout);
        var slid = Matrix3x2.CreateTranslation(-slide, 0) * toScreen;
        brush.Painter.PushClip(Transform.Rect.Grown(CaretWidth).Through(toScreen));
        if (selection is var (anchor, caret)) DrawSelection(brush, slid, layout.CaretAt(anchor), layout.CaretAt(caret));
        base.Draw(brush, slid);
        brush.Painter.PopClip();
    }

    private void SlideToCaret(TextLayout layout)
    {
        var box = Transform.Rect;
        var x = selection is { } shown ? layout.CaretAt(shown.Caret).X : box.X;
        slide = Math.Min(Math.Max(slide, x - box.Max.X), x - box.X);
        slide = Math.Clamp(slide, 0, Math.Max(layout.PreferredWidth - box.Width, 0));
    }

    private void DrawSelection(in Brush brush, in Matrix3x2 toScreen, Rect anchor, Rect caret)
    {
        var isCaret = anchor.X == caret.X;
        if (isCaret && (int)((Clock.UnscaledTime - blinkingSince) / BlinkSeconds) % 2 == 1) return;
        var width = isCaret ? CaretWidth : Math.Abs(caret.X - anchor.X);
        var area = new Rect(Math.Min(anchor.X, caret.X), caret.Y - CaretOverhang, width, caret.Height + 2 * CaretOverhang);
        brush.Painter.Fill(area.Through(toScreen), CaretColor.WithAlpha(isCaret ? 1 : SelectionAlpha) * brush.Tint);
    }
}
