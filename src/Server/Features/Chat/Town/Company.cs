namespace Yorunami.Server;

/// <summary>Knows who can hear what is said in a channel of the chat.</summary>
internal sealed class Company(Town town, ChatRooms rooms, Guilds guilds, Sessions sessions)
{
    /// <summary>The townspeople in a channel, awake or not. Every room has all of them.</summary>
    public IReadOnlyList<Townsperson> In(ChatChannel channel) => channel.Kind switch
    {
        ChannelKind.Room => town.All,
        ChannelKind.Guild => [.. guilds.MemberIdsOf(channel.Id).Select(town.Find).OfType<Townsperson>()],
        _ => town.Find(channel.Id) is { } listener ? [listener] : [],
    };

    public bool HasAudience(ChatChannel channel) => channel.Kind == ChannelKind.Room
        ? rooms.PersonsIn(channel.Id).Count > 0
        : guilds.MemberIdsOf(channel.Id).Exists(id => sessions.IsConnected(id));
}
