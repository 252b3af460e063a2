namespace Yorunami.Engine;

/// <summary>The side from which a partly filled image grows. The round ones start at the top.</summary>
public enum FillMode
{
    FromLeft,
    FromRight,
    FromBottom,
    FromTop,
    Clockwise,
    CounterClockwise,
}
