using System.Runtime.InteropServices;

namespace Yorunami.Engine;

/// <summary>A text in a rectangle. Unlike an image it lets touches through unless it is made touchable.</summary>
public class Text : Graphic, ILayoutSource
{
    private const string NoText = "\0";

    private string? text = "", setText = "";
    private List<char>? written;
    private TextStyle? setStyle;
    private (Rect Box, float LargestScale)? arrangedIn;
    private Rect inkBounds;
    private (float Width, float Height)? measured;
    private (Vector2 Room, float Scale)? fitted;

    public Text() => Touchable = false;

    public virtual string Value { get => text ??= new string(CollectionsMarshal.AsSpan(written)); set => text = value ?? ""; }

    /// <summary>
    /// The fill is <see cref="Graphic.Color"/>, whose alpha fades the rims too; a style with a new colour sets it.
    /// </summary>
    public TextStyle Style
    {
        get;
        set
        {
            if (value.Color != field.Color) Color = value.Color;
            field = value;
        }
    } = TextStyle.Default;

    public float FontSize { get => Style.Size; set => Style = Style with { Size = value }; }

    /// <summary>The width of the longest line when nothing is wrapped.</summary>
    public float PreferredWidth => Typeset().PreferredWidth;

    /// <summary>The height needed at the present width.</summary>
    public float PreferredHeight
    {
        get
        {
            var layout = Typeset();
            if (measured?.Width != Transform.Width) measured = (Transform.Width, layout.PreferredHeight(Transform.Width));
            return measured!.Value.Height;
        }
    }

    /// <summary>The size at which it is drawn: below <see cref="FontSize"/> where it, or a neighbour, had to shrink.</summary>
    public float ShownSize => FontSize * Arranged().Scale;

    /// <summary>Equal for texts that differ in their numbers alone: clocks tick.</summary>
    internal int HashOfWords
    {
        get
        {
            var hash = 0;
            foreach (var letter in text is null ? CollectionsMarshal.AsSpan(written) : text.AsSpan())
                if (!char.IsDigit(letter)) hash = hash * 31 + letter;
            return hash;
        }
    }

    internal float LargestScale { get; set; } = 1;

    internal float ScaleToFit
    {
        get
        {
            var layout = Typeset();
            if (fitted?.Room != Transform.Size) fitted = (Transform.Size, layout.ScaleToFit(Transform.Size));
            return fitted!.Value.Scale;
        }
    }

    /// <summary>What is set in type, for a subclass that shows something other than its value.</summary>
    protected virtual string Shown => Value;

    protected override Rect Bounds
    {
        get
        {
            Arranged();
            return inkBounds;
        }
    }

    // Most texts of a long list are never shown.
    private TextLayout Letters => field ??= new();

    public virtual float PreferredSize(Axis axis) => axis == Axis.Horizontal ? PreferredWidth : PreferredHeight;

    /// <summary>Sets the value of a plain text without making a string of it: for a clock, which changes at rest.</summary>
    public void Write(ReadOnlySpan<char> value)
    {
        (written ??= []).Clear();
        written.AddRange(value);
        (text, setText) = (null, NoText);
    }

    /// <summary>The boxes of the characters that leave ink, in the object's own space.</summary>
    public List<Rect> InkedBoxes()
    {
        var layout = Arranged();
        List<Rect> boxes = [];
        for (var i = 0; i < layout.Characters.Length; i++)
        {
            if (layout.Letters[i] is { Glyph: not null, IsBlank: false } && layout.Characters[i].Top.A > 0)
                boxes.Add(layout.Characters[i].Box);
        }

        return boxes;
    }

    /// <summary>Has the characters placed anew, and <see cref="OnArranged"/> called, before the next drawing.</summary>
    public void Rearrange() => arrangedIn = null;

    /// <summary>
    /// The hook for moving and colouring characters: one quad for each of <see cref="Shown"/>, markup as empty ones.
    /// </summary>
    protected virtual void OnArranged(Span<CharacterQuad> quads) { }

    /// <summary>The characters at their places in the present rectangle.</summary>
    protected TextLayout Arranged()
    {
        var layout = Typeset();
        if (arrangedIn == (Transform.Rect, LargestScale)) return layout;
        arrangedIn = (Transform.Rect, LargestScale);
        layout.Arrange(Transform.Rect, LargestScale);
        OnArranged(layout.Quads);
        var (min, max) = (Transform.Rect.Min, Transform.Rect.Max);
        foreach (var quad in layout.Characters) (min, max) = (Vector2.Min(min, quad.Box.Min), Vector2.Max(max, quad.Box.Max));
        inkBounds = Rect.Between(min, max).Grown(Style.Size / 2);
        return layout;
    }

    protected override void Draw(in Brush brush, in Matrix3x2 toScreen) =>
        Arranged().Draw(brush.Painter, toScreen, brush.Tint.WithAlpha(brush.Tint.A * Alpha));

    private TextLayout Typeset()
    {
        var (shown, fill) = (text is null ? null : Shown, Color.WithAlpha(1));
        if (ReferenceEquals(setStyle, Style) && shown == setText && Letters.Style.Color == fill) return Letters;
        var style = ReferenceEquals(setStyle, Style) && Letters.Style.Color == fill ? Letters.Style : FilledWith(fill);
        (setText, setStyle, arrangedIn, measured, fitted) = (shown, Style, null, null, null);
        Letters.Set(shown is null ? CollectionsMarshal.AsSpan(written) : shown.AsSpan(), style);
        return Letters;
    }

    private TextStyle FilledWith(Color fill) => Style.Color == fill ? Style : Style with { Color = fill };
}
