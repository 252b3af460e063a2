namespace Yorunami.Engine;

/// <summary>
/// A moment of a clip at which a method of that name is called on the animator's object, without or with a text.
/// </summary>
public readonly record struct ClipEvent(float Time, string Method, string? Text = null);
