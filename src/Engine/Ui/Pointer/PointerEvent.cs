namespace Yorunami.Engine;

/// <summary>
/// The pointer at the moment of an event, on the screen. <c>Transform.ScreenToLocal</c> brings it into a rectangle.
/// </summary>
public readonly record struct PointerEvent(Vector2 Position, Vector2 PressPosition, Vector2 Delta, float Wheel);
