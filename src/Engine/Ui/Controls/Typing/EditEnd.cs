namespace Yorunami.Engine;

/// <param name="ByEnter">True if the player pressed Enter, false if the field lost the focus otherwise.</param>
public readonly record struct EditEnd(string Text, bool ByEnter);
