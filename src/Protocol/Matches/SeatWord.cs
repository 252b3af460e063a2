namespace Yorunami.Protocol;

/// <summary>Something that a seat says to the server in a match.</summary>
/// <param name="Text">For a command its text, for an error the message, for the match's result each unit's id and HP.</param>
public readonly record struct SeatWord(SeatWordKind Kind, string Text = "");
