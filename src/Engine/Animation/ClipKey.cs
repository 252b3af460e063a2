namespace Yorunami.Engine;

/// <summary>The value of a property at a time of the clip, and the ease by which it is reached.</summary>
/// <param name="Value">A number stands in X; a colour is R, G, B, A.</param>
public readonly record struct ClipKey(float Time, Vector4 Value, Ease Ease = Ease.Linear);
