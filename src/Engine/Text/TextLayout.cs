using System.Runtime.InteropServices;

namespace Yorunami.Engine;

/// <summary>
/// Places the characters of a text in a box, whose y points up. Call <see cref="Set"/>, then <see cref="Arrange"/>, then
/// <see cref="Draw"/>. The preferred sizes are known after <see cref="Set"/>. A layout needs neither scene nor window, and can be
/// used again for another text.
/// </summary>
public sealed class TextLayout
{
    /// <summary>The height of a character's baseline above the foot of its box, as a share of the text size.</summary>
    internal const float Baseline = 0.13f;

    private const float ShrinkStep = 0.95f, SmallestWrappedScale = 0.4f;

    private readonly LetterReader reader = new();
    private readonly List<Letter> letters = [];
    private readonly List<TextLine> lines = [];
    private readonly List<CharacterQuad> quads = [];
    private readonly TextPrint print = new();
    private Rect endCaret;

    public TextStyle Style { get; private set; } = TextStyle.Default;

    public float PreferredWidth { get; private set; }

    /// <summary>
    /// The box and colours of each character. They may be changed before drawing. The characters of a tag have empty boxes.
    /// </summary>
    public Span<CharacterQuad> Quads
    {
        get
        {
            // The caller may change the quads, and then the finished drawing would be out of date.
            print.Clear();
            return CollectionsMarshal.AsSpan(quads);
        }
    }

    internal ReadOnlySpan<CharacterQuad> ReadOnlyQuads => CollectionsMarshal.AsSpan(quads);

    internal ReadOnlySpan<Letter> Letters => CollectionsMarshal.AsSpan(letters);

    /// <summary>The factor by which the last arrangement has shrunk the text; 1 if it fitted.</summary>
    internal float Scale { get; private set; } = 1;

    public void Set(ReadOnlySpan<char> text, TextStyle style)
    {
        Style = style;
        quads.Clear();
        print.Clear();
        reader.Read(text, style, letters);
        Shaper.Shape(CollectionsMarshal.AsSpan(letters), style.Proportional);
        if (style.Wrap) Gaps.Mark(CollectionsMarshal.AsSpan(letters), style.BreaksByPhrase);
        PreferredWidth = BreakAt(float.PositiveInfinity).X;
    }

    public float PreferredHeight(float width) => BreakAt(width).Y;

    /// <summary>The factor by which the text must shrink to fit; 1 if it fits already, or if its style doesn't shrink.</summary>
    public float ScaleToFit(Vector2 room)
    {
        if (!Style.ShrinkToFit || room.X <= 0) return 1;
        if (!Style.Wrap) return Math.Min(1, room.X / PreferredWidth);

        // A smaller text breaks into different lines, so the right scale can only be found by trying.
        var scale = 1f;
        while (scale > SmallestWrappedScale && InkHeight(room.X / scale) * scale > room.Y) scale *= ShrinkStep;
        return scale;
    }

    /// <summary>Places every character, which also undoes all changes to <see cref="Quads"/>.</summary>
    /// <param name="largestScale">
    /// The largest factor for the text's size, even if there is room for more. This gives neighbouring texts the same size.
    /// </param>
    public void Arrange(Rect box, float largestScale = 1)
    {
        Scale = Math.Min(ScaleToFit(box.Size), largestScale);
        var height = BreakAt(box.Width / Scale).Y * Scale;

        var across = Style.Alignment.Share(Axis.Horizontal);
        var down = Style.Alignment.Share(Axis.Vertical);
        var top = box.Max.Y - (box.Height - height) * down;
        quads.Clear();
        print.Clear();
        foreach (var line in lines)
        {
            var size = line.Size * Scale;
            var lineHeight = size * Style.LineHeight;
            var left = box.X + (box.Width - line.Width * Scale) * across;

            // The letters stand in the middle of the line's height.
            var foot = top - (lineHeight + size) / 2;
            ArrangeLine(line, left, baseline: foot + Baseline * size);
            top -= lineHeight;
        }
    }

    /// <summary>The place of the caret before a character, or behind the last one: a rectangle without width.</summary>
    public Rect CaretAt(int index) => index < quads.Count ? quads[Math.Max(index, 0)].Box with { Width = 0 } : endCaret;

    /// <summary>The caret position nearest to a point.</summary>
    public int IndexAt(Vector2 point)
    {
        var nearest = 0;
        var leastDown = float.MaxValue;
        var leastAcross = float.MaxValue;
        for (var index = 0; index <= quads.Count; index++)
        {
            if (index < quads.Count && letters[index].IsHidden) continue;
            var caret = CaretAt(index);
            var down = Math.Abs(point.Y - Math.Clamp(point.Y, caret.Y, caret.Max.Y));
            var across = Math.Abs(point.X - caret.X);
            var isNearer = down < leastDown || (down == leastDown && across < leastAcross);
            if (!isNearer) continue;

            nearest = index;
            leastDown = down;
            leastAcross = across;
        }
        return nearest;
    }

    /// <summary>The tint colours both fill and rims.</summary>
    public void Draw(Painter painter, Matrix3x2 toScreen, Color tint)
    {
        if (!print.IsMadeFor(painter, toScreen, tint)) new TextPen(this, print, painter, toScreen, tint).MakeQuads();
        print.Draw(painter);
    }

    private void ArrangeLine(TextLine line, float x, float baseline)
    {
        foreach (var letter in Letters[line.Start..line.End])
        {
            var size = letter.Size * Scale;
            var box = new Rect(x, baseline - Baseline * size, letter.Advance * Scale, size);

            // A colour tag replaces the style's gradient, but not its alpha.
            var top = Style.Color;
            var foot = Style.FootColor ?? top;
            if (letter.Color is { } own) top = foot = own.WithAlpha(own.A * Style.Color.A);

            quads.Add(new CharacterQuad(box, top, foot));
            if (!letter.IsHidden) x += (letter.Advance + Style.Spacing) * Scale;
        }
        endCaret = new Rect(x, baseline - Baseline * line.Size * Scale, 0, line.Size * Scale);
    }

    // The height of the text without the empty room above its first line and below its last line. That room may lie outside the
    // box.
    private float InkHeight(float width) => BreakAt(width).Y - Style.Size * (Style.LineHeight - 1);

    // Breaks the text into lines of at most this width, and returns the size of them all together.
    private Vector2 BreakAt(float width)
    {
        new LineBreaker(Letters, Style, Style.Wrap ? width : float.PositiveInfinity).Break(lines);
        var size = Vector2.Zero;
        foreach (var line in lines) size = new Vector2(Math.Max(size.X, line.Width), size.Y + line.Size * Style.LineHeight);
        return size;
    }
}
