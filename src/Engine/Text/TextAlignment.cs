namespace Yorunami.Engine;

/// <summary>Where a text stands in its box.</summary>
public enum TextAlignment
{
    UpperLeft, UpperCentre, UpperRight,
    Left, Centre, Right,
    LowerLeft, LowerCentre, LowerRight,
}
