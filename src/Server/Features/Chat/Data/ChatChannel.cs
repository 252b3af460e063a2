namespace Yorunami.Server;

/// <summary>Where a line is said.</summary>
/// <param name="Id">Of the room, the guild or the one listener; 0 is none.</param>
internal readonly record struct ChatChannel(ChannelKind Kind, int Id)
{
    public static ChatChannel Room(int room) => new(ChannelKind.Room, room);

    public static ChatChannel Guild(int guildId) => new(ChannelKind.Guild, guildId);

    public static ChatChannel To(int listenerId) => new(ChannelKind.Private, listenerId);
}
