namespace Yorunami.Protocol;

/// <param name="Text">A command; an error's message; with a verdict, every unit's id and HP.</param>
public readonly record struct SeatWord(SeatWordKind Kind, string Text = "");
