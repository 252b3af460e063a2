namespace Yorunami.Server;

/// <summary>A private line, as one of the two players has it in their list.</summary>
internal sealed record PrivateLine(int Id, int SpeakerId, int ListenerId, string Text, long Time, bool IsRead);
