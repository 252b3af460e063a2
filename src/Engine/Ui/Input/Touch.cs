namespace Yorunami.Engine;

/// <summary>The one touch there is: the mouse while its button is held. Places are on the screen.</summary>
public readonly record struct Touch(TouchPhase Phase, Vector2 Position, Vector2 Delta, Vector2 StartPosition, bool BeganOnUi);
