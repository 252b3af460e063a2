namespace Yorunami.Engine;

/// <summary>
/// The look of those elements of a page that have the name of this component's object as their tag or class. The text settings
/// also hold for what is inside these elements.
/// </summary>
public sealed class PageStyle : Component
{
    /// <summary>The size of the text.</summary>
    public float? Size { get; set; }

    public bool? Bold { get; set; }
    public Color? Color { get; set; }
    public float? LineHeight { get; set; }
    public TextAlignment? Alignment { get; set; }

    public Sprite? Ground { get; set; }

    /// <summary>The colour behind the element or, with a <see cref="Ground"/>, the tint of that picture; null for none.</summary>
    public Color? GroundColor { get; set; }

    /// <inheritdoc cref="Image.SliceScale"/>
    public float SliceScale { get; set; } = 1;

    /// <summary>The colour of the line that runs from the end of a heading to the right edge; null for no line.</summary>
    public Color? RuleColor { get; set; }

    public Margins Padding { get; set; }

    /// <summary>The distance to the block above.</summary>
    public float Gap { get; set; }

    public float? Width { get; set; }

    /// <summary>Whether the element is only as wide as its content needs.</summary>
    public bool FitsContent { get; set; }

    /// <summary>
    /// The distance between the element's parts, if they stand side by side; null if they stand below each other.
    /// </summary>
    public float? RowSpacing { get; set; }

    /// <summary>Whether the parts of a row are aligned at their middles instead of their tops.</summary>
    public bool CentresRow { get; set; }

    /// <summary>The text style inside the element: its own settings and, where it has none, those around it.</summary>
    internal TextStyle Over(TextStyle around) => around with
    {
        Size = Size ?? around.Size,
        Bold = Bold ?? around.Bold,
        Color = Color ?? around.Color,
        LineHeight = LineHeight ?? around.LineHeight,
        Alignment = Alignment ?? around.Alignment,
    };
}
