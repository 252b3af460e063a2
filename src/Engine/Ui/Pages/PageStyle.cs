namespace Yorunami.Engine;

/// <summary>
/// The look of a page's elements whose class, or else tag, is its object's name. What it says of text holds inside them too.
/// </summary>
public sealed class PageStyle : Component
{
    /// <summary>0 keeps the size around it.</summary>
    public float Size { get; set; }

    public bool? Bold { get; set; }
    public Color? Color { get; set; }
    public float? LineHeight { get; set; }
    public TextAlignment? Alignment { get; set; }

    public Sprite? Ground { get; set; }
    public Color? GroundColor { get; set; }
    public float SliceScale { get; set; } = 1;

    /// <summary>Draws a line from the end of the words to the right edge.</summary>
    public Color? RuleColor { get; set; }

    public Margins Padding { get; set; }

    /// <summary>The room between it and the block before.</summary>
    public float Gap { get; set; }

    public float? Width { get; set; }

    /// <summary>It is only as wide as what it holds.</summary>
    public bool Hugs { get; set; }

    /// <summary>What it holds stands side by side, this far apart.</summary>
    public float? RowSpacing { get; set; }

    /// <summary>The parts of a row meet at their middles, not at their tops.</summary>
    public bool CentresRow { get; set; }

    internal TextStyle Over(TextStyle around) => around with
    {
        Size = Size > 0 ? Size : around.Size,
        Bold = Bold ?? around.Bold,
        Color = Color ?? around.Color,
        LineHeight = LineHeight ?? around.LineHeight,
        Alignment = Alignment ?? around.Alignment,
    };
}
