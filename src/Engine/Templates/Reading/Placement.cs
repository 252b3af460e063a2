namespace Yorunami.Engine;

/// <summary>
/// Reads the place that a template gives to an object, and converts it to the values of a transform. In a template, places are
/// measured from the parent's upper left corner, and y points down.
/// </summary>
internal sealed class Placement
{
    private const string Fill = "fill";

    private static readonly Vector2 Middle = new(0.5f), UpperLeft = new(0, 1);

    // offsetMin leads from anchorMin to the lower left corner, and offsetMax from anchorMax to the upper right corner.
    private Vector2 anchorMin = Middle, anchorMax = Middle, pivot = Middle, offsetMin, offsetMax;

    /// <summary>
    /// The transform's local position, if the template sets it directly and not as a rectangle in the parent. Here y points up.
    /// </summary>
    public Vector3? LocalPosition { get; set; }

    public Vector3 Angles { get; set; }
    public Vector3 Scale { get; set; } = Vector3.One;

    public Vector2 SizeWithin(Vector2 parent) => parent * (anchorMax - anchorMin) + offsetMax - offsetMin;

    /// <summary>Reads a place, such as "10 20 300 40" or "fill 8".</summary>
    public void SetPlace(string text)
    {
        if (text.StartsWith(Fill, StringComparison.Ordinal)) FillParent(PlainValues.Numbers(text[Fill.Length..]));
        else SetRectangle(PlainValues.Numbers(text));
    }

    /// <summary>
    /// Reads which edges of the parent the rectangle follows, such as "right top". The rectangle itself doesn't move.
    /// </summary>
    public void SetAnchors(string text, Vector2 parent)
    {
        var (min, max) = ReadAnchors(text, anchorMin, anchorMax);
        offsetMin += parent * (anchorMin - min);
        offsetMax += parent * (anchorMax - max);
        anchorMin = min;
        anchorMax = max;
    }

    /// <summary>Reads a pivot, such as "left top" or "0.5 0". The words "wide" and "tall" are only for anchors.</summary>
    public void SetPivot(string text)
    {
        var isInWords = char.IsLetter(text.FirstOrDefault());
        pivot = isInWords ? ReadAnchors(text, Middle, Middle).Min : PlainValues.Parse<Vector2>(text);
    }

    public void ApplyTo(Transform transform)
    {
        transform.AnchorMin = anchorMin;
        transform.AnchorMax = anchorMax;
        transform.Pivot = pivot;
        transform.SetOffsets(offsetMin, offsetMax);
        transform.LocalAngles = Angles;
        transform.LocalScale = Scale;
        if (LocalPosition is { } position) transform.LocalPosition = position;
    }

    private void FillParent(float[] insets)
    {
        var (left, top, right, bottom) = insets switch
        {
            [] => default,
            [var all] => new Margins(all, all, all, all),
            [_, _, _, _] => new Margins(insets[0], insets[1], insets[2], insets[3]),
            _ => throw NoPlace(),
        };
        anchorMin = Vector2.Zero;
        anchorMax = Vector2.One;
        offsetMin = new Vector2(left, bottom);
        offsetMax = new Vector2(-right, -top);
    }

    private void SetRectangle(float[] numbers)
    {
        switch (numbers)
        {
            case [var width, var height]:
                anchorMin = anchorMax = Middle;
                offsetMax = new Vector2(width, height) / 2;
                offsetMin = -offsetMax;
                break;
            case [var x, var y, var width, var height]:
                anchorMin = anchorMax = UpperLeft;
                offsetMin = new Vector2(x, -y - height);
                offsetMax = new Vector2(x + width, -y);
                break;
            default:
                throw NoPlace();
        }
    }

    private static FormatException NoPlace() =>
        new("a place is 'x y width height', 'width height', or 'fill' with 0, 1 or 4 insets");

    // An axis that no word names keeps the anchors that were handed in.
    private static (Vector2 Min, Vector2 Max) ReadAnchors(string words, Vector2 min, Vector2 max)
    {
        foreach (var word in PlainValues.Words(words))
        {
            (min.X, max.X, min.Y, max.Y) = word switch
            {
                "left" => (0, 0, min.Y, max.Y),
                "centre" => (0.5f, 0.5f, min.Y, max.Y),
                "right" => (1, 1, min.Y, max.Y),
                "wide" => (0, 1, min.Y, max.Y),
                "top" => (min.X, max.X, 1, 1),
                "middle" => (min.X, max.X, 0.5f, 0.5f),
                "bottom" => (min.X, max.X, 0, 0),
                "tall" => (min.X, max.X, 0f, 1f),
                _ => throw new FormatException($"'{word}' is none of left, centre, right, wide, top, middle, bottom, tall"),
            };
        }
        return (min, max);
    }
}
