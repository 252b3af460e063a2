namespace Yorunami.Engine;

/// <summary>
/// A moment of a clip at which a method is called on the animator's object. It gets the text, if there is one.
/// </summary>
public readonly record struct ClipEvent(float Time, string Method, string? Text = null);
