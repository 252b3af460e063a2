namespace Yorunami.Engine;

/// <summary>
/// Leads from a clip to another state. It is taken at the end of a pass, and only while its parameter, if it has one, has the
/// given value.
/// </summary>
/// <param name="AtOnce">The transition doesn't wait for the end of a pass.</param>
public readonly record struct ClipTransition(string State, string? Parameter = null, int Value = 0, bool AtOnce = false);
