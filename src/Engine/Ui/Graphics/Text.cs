using System.Runtime.InteropServices;

namespace Yorunami.Engine;

/// <summary>A text in a rectangle. Unlike an image, it can't be touched unless <see cref="Graphic.Touchable"/> is set.</summary>
public class Text : Graphic, ILayoutSource
{
    // After a call to Write, the text is null until somebody asks for it, and its characters are in the list.
    private string? text = "";
    private List<char>? written;
    private bool hasNewCharacters;

    // The text from which the layout was last made. It is null if the layout was made from the list.
    private string? typesetText = "";
    private TextStyle? typesetStyle;

    private (Rect Box, float LargestScale)? arrangedIn;
    private Rect inkBounds;
    private (float Width, float Height)? knownHeight;
    private (Vector2 Room, float Scale)? knownScale;

    public Text() => Touchable = false;

    public virtual string Value { get => text ??= new string(CollectionsMarshal.AsSpan(written)); set => text = value ?? ""; }

    /// <summary>
    /// The look of the text. Only the fill of the letters comes from <see cref="Graphic.Color"/>. If a new style has another
    /// colour than the old style, <see cref="Graphic.Color"/> becomes the new colour. So a new size, for example, doesn't undo a
    /// colour that was set since.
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

    /// <summary>The width of the text's longest line when nothing is wrapped.</summary>
    public float PreferredWidth => Typeset().PreferredWidth;

    public float PreferredHeight
    {
        get
        {
            var layout = Typeset();
            if (knownHeight?.Width != Transform.Width) knownHeight = (Transform.Width, layout.PreferredHeight(Transform.Width));
            return knownHeight!.Value.Height;
        }
    }

    /// <summary>
    /// The size at which the text is drawn. It is smaller than <see cref="FontSize"/> if the text, or a neighbour in its group,
    /// had to shrink.
    /// </summary>
    public float ShownSize => FontSize * Arranged().Scale;

    /// <summary>A hash of the text without its digits, so that a clock that ticks still counts as the same text.</summary>
    internal int HashOfWords
    {
        get
        {
            var hash = 0;
            var letters = text is null ? CollectionsMarshal.AsSpan(written) : text.AsSpan();
            foreach (var letter in letters)
                if (!char.IsDigit(letter)) hash = hash * 31 + letter;
            return hash;
        }
    }

    /// <summary>
    /// The largest scale at which the text is drawn, even if it has room for more. A <see cref="ShrinkGroup"/> sets it.
    /// </summary>
    internal float LargestScale { get; set; } = 1;

    /// <summary>1 if the text needn't shrink.</summary>
    internal float ScaleToFit
    {
        get
        {
            var layout = Typeset();
            if (knownScale?.Room != Transform.Size) knownScale = (Transform.Size, layout.ScaleToFit(Transform.Size));
            return knownScale!.Value.Scale;
        }
    }

    /// <summary>The text that is drawn. A subclass may show something other than its value.</summary>
    protected virtual string Shown => Value;

    protected override Rect Bounds
    {
        get
        {
            Arranged();
            return inkBounds;
        }
    }

    // Made on first use, since most texts of a long list are never shown.
    private TextLayout Layout => field ??= new();

    public virtual float PreferredSize(Axis axis) => axis == Axis.Horizontal ? PreferredWidth : PreferredHeight;

    /// <summary>
    /// Sets the value without making a string. Use this for texts that change all the time, such as a clock, so that they don't
    /// make garbage in every frame.
    /// </summary>
    public void Write(ReadOnlySpan<char> value)
    {
        written ??= [];
        written.Clear();
        written.AddRange(value);
        text = null;
        hasNewCharacters = true;
    }

    /// <summary>The boxes of all visible characters, in the object's own space.</summary>
    public List<Rect> InkedBoxes()
    {
        var layout = Arranged();
        List<Rect> boxes = [];
        for (var i = 0; i < layout.ReadOnlyQuads.Length; i++)
        {
            if (layout.Letters[i] is { Glyph: not null, IsBlank: false } && layout.ReadOnlyQuads[i].TopColor.A > 0)
                boxes.Add(layout.ReadOnlyQuads[i].Box);
        }

        return boxes;
    }

    /// <summary>Makes the text place its characters anew, and call <see cref="OnArranged"/>, before it is drawn next.</summary>
    public void Rearrange() => arrangedIn = null;

    /// <summary>
    /// Called once the characters are placed, so that a subclass can move and colour them. There is a quad for each character of
    /// <see cref="Shown"/>. The quads of a tag's characters are empty.
    /// </summary>
    protected virtual void OnArranged(Span<CharacterQuad> quads) { }

    protected TextLayout Arranged()
    {
        var layout = Typeset();
        if (arrangedIn == (Transform.Rect, LargestScale)) return layout;
        arrangedIn = (Transform.Rect, LargestScale);
        layout.Arrange(Transform.Rect, LargestScale);
        OnArranged(layout.Quads);

        var min = Transform.Rect.Min;
        var max = Transform.Rect.Max;
        foreach (var quad in layout.ReadOnlyQuads)
        {
            min = Vector2.Min(min, quad.Box.Min);
            max = Vector2.Max(max, quad.Box.Max);
        }

        // Rims and shadows reach beyond the boxes.
        inkBounds = Rect.Between(min, max).Grown(Style.Size / 2);
        return layout;
    }

    protected override void Draw(in Brush brush, in Matrix3x2 toScreen) =>
        Arranged().Draw(brush.Painter, toScreen, brush.Tint.WithAlpha(brush.Tint.A * Alpha));

    private TextLayout Typeset()
    {
        // Characters from Write are shown as they are, without asking Shown.
        var shown = text is null ? null : Shown;

        // Draw applies the alpha. So a text that fades in or out isn't laid out anew in every frame.
        var fill = Color.WithAlpha(1);
        var hasSameLook = ReferenceEquals(typesetStyle, Style) && Layout.Style.Color == fill;
        if (hasSameLook && shown == typesetText && !hasNewCharacters) return Layout;

        // A new style is made only when style or colour have changed. Otherwise a running clock would make garbage.
        var style = hasSameLook ? Layout.Style : StyleWith(fill);

        typesetText = shown;
        hasNewCharacters = false;
        typesetStyle = Style;
        arrangedIn = null;
        knownHeight = null;
        knownScale = null;
        Layout.Set(shown is null ? CollectionsMarshal.AsSpan(written) : shown.AsSpan(), style);
        return Layout;
    }

    private TextStyle StyleWith(Color fill) => Style.Color == fill ? Style : Style with { Color = fill };
}
