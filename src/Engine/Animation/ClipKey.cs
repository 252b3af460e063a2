namespace Yorunami.Engine;

/// <summary>A value at a time, and the ease by which it is reached. A number stands in X; a colour is R, G, B, A.</summary>
public readonly record struct ClipKey(float Time, Vector4 Value, Ease Ease = Ease.Linear);
