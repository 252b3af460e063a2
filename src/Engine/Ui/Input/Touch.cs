namespace Yorunami.Engine;

/// <summary>The only touch there can be: the mouse while its left button is held. Positions are points of the screen.</summary>
/// <param name="BeganOnUi">Whether the touch began on a graphic of a canvas, not in the world.</param>
public readonly record struct Touch(TouchPhase Phase, Vector2 Position, Vector2 Delta, Vector2 StartPosition, bool BeganOnUi);
