namespace Yorunami.Engine;

/// <summary>Clockwise and counter-clockwise start at the top.</summary>
public enum FillMode
{
    FromLeft,
    FromRight,
    FromBottom,
    FromTop,
    Clockwise,
    CounterClockwise,
}
