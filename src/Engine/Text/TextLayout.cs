using System.Runtime.InteropServices;

namespace Yorunami.Engine;

/// <summary>
/// A text set in a box (y up): <see cref="Set"/> it, ask for its preferred sizes at any time, <see cref="Arrange"/> it, draw it.
/// It needs neither scene nor window, and is meant to be kept and used again.
/// </summary>
public sealed class TextLayout
{
    /// <summary>How far above the foot of its box a character's baseline lies, in text sizes.</summary>
    internal const float Baseline = 0.13f;

    private const float ShrinkStep = 0.95f, SmallestWrappedScale = 0.4f;

    private readonly LetterReader reader = new();
    private readonly List<Letter> letters = [];
    private readonly List<TextLine> lines = [];
    private readonly List<CharacterQuad> quads = [];
    private readonly TextPrint print = new();
    private Rect endCaret;

    public TextStyle Style { get; private set; } = TextStyle.Default;

    /// <summary>The width of the longest line when nothing is wrapped.</summary>
    public float PreferredWidth { get; private set; }

    /// <summary>
    /// One quad for each source character, markup as empty ones. They may be moved and coloured before drawing.
    /// </summary>
    public Span<CharacterQuad> Quads
    {
        get
        {
            // Whoever asks for them is about to change them.
            print.Clear();
            return CollectionsMarshal.AsSpan(quads);
        }
    }

    internal ReadOnlySpan<CharacterQuad> Characters => CollectionsMarshal.AsSpan(quads);

    internal ReadOnlySpan<Letter> Letters => CollectionsMarshal.AsSpan(letters);

    /// <summary>Below 1 when the last arrangement had to shrink the text.</summary>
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

    /// <summary>How far the text must shrink to stay in a box: 1 where it fits or its style doesn't shrink.</summary>
    public float ScaleToFit(Vector2 room)
    {
        if (!Style.ShrinkToFit || room.X <= 0) return 1;
        if (!Style.Wrap) return Math.Min(1, room.X / PreferredWidth);
        var scale = 1f;
        while (scale > SmallestWrappedScale && InkHeight(room.X / scale) * scale > room.Y) scale *= ShrinkStep;
        return scale;
    }

    /// <summary>Places every character, which also undoes all changes to <see cref="Quads"/>.</summary>
    public void Arrange(Rect box, float largestScale = 1)
    {
        Scale = Math.Min(ScaleToFit(box.Size), largestScale);
        var height = BreakAt(box.Width / Scale).Y * Scale;
        var (across, down) = ((int)Style.Alignment % 3 / 2f, (int)Style.Alignment / 3 / 2f);
        var top = box.Max.Y - (box.Height - height) * down;
        quads.Clear();
        print.Clear();
        foreach (var line in lines)
        {
            var (size, lineHeight) = (line.Size * Scale, line.Size * Scale * Style.LineHeight);
            var left = box.X + (box.Width - line.Width * Scale) * across;
            ArrangeLine(line, left, baseline: top - (lineHeight + size) / 2 + Baseline * size);
            top -= lineHeight;
        }
    }

    /// <summary>The caret before a character, or behind the last: a rectangle without width.</summary>
    public Rect CaretAt(int index) => index < quads.Count ? quads[Math.Max(index, 0)].Box with { Width = 0 } : endCaret;

    /// <summary>The caret position nearest to a point.</summary>
    public int IndexAt(Vector2 point)
    {
        var (nearest, least) = (0, (Down: float.MaxValue, Across: float.MaxValue));
        for (var index = 0; index <= quads.Count; index++)
        {
            if (index < quads.Count && letters[index].IsHidden) continue;
            var caret = CaretAt(index);
            var distance = (Math.Abs(point.Y - Math.Clamp(point.Y, caret.Y, caret.Max.Y)), Math.Abs(point.X - caret.X));
            if (distance.CompareTo(least) < 0) (nearest, least) = (index, distance);
        }
        return nearest;
    }

    /// <summary>Draws the arranged text. The tint multiplies fill and rims alike.</summary>
    public void Draw(Painter painter, Matrix3x2 toScreen, Color tint)
    {
        if (!print.IsOf(painter, toScreen, tint)) new TextPen(this, print, painter, toScreen, tint).Draw();
        print.Draw(painter);
    }

    private void ArrangeLine(TextLine line, float x, float baseline)
    {
        foreach (var letter in Letters[line.Start..line.End])
        {
            var size = letter.Size * Scale;
            var box = new Rect(x, baseline - Baseline * size, letter.Advance * Scale, size);
            var top = letter.Color is { } own ? own.WithAlpha(own.A * Style.Color.A) : Style.Color;
            quads.Add(new CharacterQuad(box, top, letter.Color is null ? Style.FootColor ?? top : top));
            if (!letter.IsHidden) x += (letter.Advance + Style.Spacing) * Scale;
        }
        endCaret = new Rect(x, baseline - Baseline * line.Size * Scale, 0, line.Size * Scale);
    }

    /// <summary>The height without the air above the first line and below the last, which may leave the box unseen.</summary>
    private float InkHeight(float width) => BreakAt(width).Y - Style.Size * (Style.LineHeight - 1);

    private Vector2 BreakAt(float width)
    {
        new LineBreaker(Letters, Style, Style.Wrap ? width : float.PositiveInfinity).Break(lines);
        var size = Vector2.Zero;
        foreach (var line in lines) size = new Vector2(Math.Max(size.X, line.Width), size.Y + line.Size * Style.LineHeight);
        return size;
    }
}
