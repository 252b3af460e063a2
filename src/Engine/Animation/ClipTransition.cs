namespace Yorunami.Engine;

/// <summary>
/// Leads from a clip to another state while an integer parameter has a value, or always where none is named. It is taken
/// at the end of a pass, or any time after the last, unless it is marked to be taken at once.
/// </summary>
public readonly record struct ClipTransition(string State, string? Parameter = null, int Value = 0, bool AtOnce = false);
