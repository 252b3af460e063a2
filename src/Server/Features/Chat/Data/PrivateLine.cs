namespace Yorunami.Server;

internal sealed record PrivateLine(int Id, int SpeakerId, int ListenerId, string Text, long Time, bool IsRead);
