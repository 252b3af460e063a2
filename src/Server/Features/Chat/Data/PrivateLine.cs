namespace Yorunami.Server;

internal sealed record PrivateLine(int SpeakerId, int ListenerId, string Text, long Time);
