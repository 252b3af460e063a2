namespace Yorunami.Engine;

/// <summary>The look of a text: size, colours, alignment and line breaks. Lengths are in canvas units.</summary>
public sealed record TextStyle
{
    public static readonly TextStyle Default = new();

    public float Size { get; init; } = 20;
    public bool Bold { get; init; } = true;

    /// <summary>
    /// The height of a line, as a multiple of <see cref="Size"/>. The characters stand in the middle of that height.
    /// </summary>
    public float LineHeight { get; init; } = 1.5f;

    /// <summary>The extra distance between characters.</summary>
    public float Spacing { get; init; }

    /// <summary>
    /// Whether kana and punctuation take only the width that they need, not a full square. For titles and tight labels.
    /// </summary>
    public bool Proportional { get; init; }

    public TextAlignment Alignment { get; init; } = TextAlignment.Left;

    public bool Wrap { get; init; }

    /// <summary>
    /// Whether wrapped lines end between phrases, and centred lines get about the same length. Otherwise every line is filled.
    /// </summary>
    public bool BreaksByPhrase { get; init; } = true;

    public bool ShrinkToFit { get; init; }

    /// <summary>
    /// Whether tags such as colours are followed. Off for texts that players write, which are shown as they are.
    /// </summary>
    public bool Markup { get; init; } = true;

    public Color Color { get; init; } = Color.White;

    /// <summary>The colour at the foot of the letters, if they have a gradient from <see cref="Color"/> at the top.</summary>
    public Color? FootColor { get; init; }

    /// <summary>The width of a stroke along the letters' outline. Only the outer half of the stroke is visible.</summary>
    public float Rim { get; init; }
    public Color RimColor { get; init; } = Color.FromRgb(0x1B1440);

    /// <summary>The width of a second, wider stroke beneath the rim; 0 for none.</summary>
    public float OuterRim { get; init; }
    public Color OuterRimColor { get; init; } = Color.White;

    /// <summary>
    /// How far below the text a hard shadow lies; 0 for no shadow. The shadow has the colour of the outermost rim.
    /// </summary>
    public float Shadow { get; init; }

    /// <summary>How far the characters lean to the right for each unit of height.</summary>
    public float Slant { get; init; }

    /// <summary>The width that a character takes when it stands alone.</summary>
    public float AdvanceOf(int codePoint) => Font.Of(Bold).GlyphOf(codePoint).Advance * Size;
}
