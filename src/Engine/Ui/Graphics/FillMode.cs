namespace Yorunami.Engine;

/// <summary>The direction in which a partly filled image grows. Clockwise and counter-clockwise start at the top.</summary>
public enum FillMode
{
    FromLeft,
    FromRight,
    FromBottom,
    FromTop,
    Clockwise,
    CounterClockwise,
}
