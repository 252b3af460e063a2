namespace Yorunami.Engine;

/// <summary>The pointer at the moment of an event. Use <c>Transform.ScreenToLocal</c> to find its place in a rectangle.</summary>
/// <param name="PressPosition">Where on the screen the press began.</param>
/// <param name="Delta">How far the pressed pointer has moved since the last frame.</param>
/// <param name="Wheel">How many notches the wheel has turned since the last frame; up is positive.</param>
public readonly record struct PointerEvent(Vector2 Position, Vector2 PressPosition, Vector2 Delta, float Wheel);
