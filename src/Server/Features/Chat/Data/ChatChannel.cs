namespace Yorunami.Server;

/// <summary>The place where a line is said: a room, a guild, or a private talk.</summary>
/// <param name="Id">The id of the room, of the guild or of the one listener, or 0 if there is none.</param>
internal readonly record struct ChatChannel(ChannelKind Kind, int Id)
{
    public static ChatChannel Room(int room) => new(ChannelKind.Room, room);

    public static ChatChannel Guild(int guildId) => new(ChannelKind.Guild, guildId);

    public static ChatChannel To(int listenerId) => new(ChannelKind.Private, listenerId);
}
