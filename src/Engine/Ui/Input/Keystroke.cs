namespace Yorunami.Engine;

/// <summary>A key that went down, with the modifiers held at that moment, typed text, or unfinished text.</summary>
internal readonly record struct Keystroke(Key? Key, string Text, bool Shift, bool Control, Composition? Unfinished = null);
