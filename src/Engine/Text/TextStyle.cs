namespace Yorunami.Engine;

/// <summary>How a text is set and painted. Lengths are in canvas units.</summary>
public sealed record TextStyle
{
    public static readonly TextStyle Default = new();

    public float Size { get; init; } = 20;
    public bool Bold { get; init; } = true;

    /// <summary>The distance between lines, in text sizes. The characters stand in the middle of their line.</summary>
    public float LineHeight { get; init; } = 1.5f;

    /// <summary>Extra room between characters.</summary>
    public float Spacing { get; init; }

    /// <summary>Sets kana and punctuation as narrow as they are drawn, not in squares: for titles and tight labels.</summary>
    public bool Proportional { get; init; }

    public TextAlignment Alignment { get; init; } = TextAlignment.Left;

    /// <summary>Breaks lines at the box's width; otherwise they run over it.</summary>
    public bool Wrap { get; init; }

    /// <summary>Wrapped lines end between phrases, and centred ones are evened out; off, every line is filled.</summary>
    public bool BreaksByPhrase { get; init; } = true;

    /// <summary>Makes the text smaller where it would leave its box.</summary>
    public bool ShrinkToFit { get; init; }

    /// <summary>Off for what players write: then every character is literal.</summary>
    public bool Markup { get; init; } = true;

    public Color Color { get; init; } = Color.White;

    /// <summary>When set, the fill runs from <see cref="Color"/> at the top to this at the foot.</summary>
    public Color? FootColor { get; init; }

    /// <summary>The width of a stroke along the outline; half of it shows.</summary>
    public float Rim { get; init; }
    public Color RimColor { get; init; } = Color.FromRgb(0x1B1440);

    /// <summary>A second, wider stroke beneath the rim.</summary>
    public float OuterRim { get; init; }
    public Color OuterRimColor { get; init; } = Color.White;

    /// <summary>How far a hard shadow lies below the text, in the colour of the outermost rim.</summary>
    public float Shadow { get; init; }

    /// <summary>How far the characters lean to the right for each unit of height.</summary>
    public float Slant { get; init; }

    /// <summary>The room that one character takes when it stands alone.</summary>
    public float AdvanceOf(int codePoint) => Font.Of(Bold).GlyphOf(codePoint).Advance * Size;
}
