namespace Yorunami.Engine;

/// <summary>
/// One step of typing: a key that went down, with the modifiers that were held; a typed text; or an input method's unfinished
/// text.
/// </summary>
/// <param name="Key">Null for a text.</param>
internal readonly record struct Keystroke(Key? Key, string Text, bool Shift, bool Control, Composition? Unfinished = null);
