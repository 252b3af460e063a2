namespace Yorunami.Server;

/// <summary>Who is there in a channel.</summary>
internal sealed class Company(Town town, ChatRooms rooms, Guilds guilds, Sessions sessions)
{
    /// <summary>The townspeople, awake or not. Every room has them all.</summary>
    public IReadOnlyList<Townsperson> In(ChatChannel channel) => channel.Kind switch
    {
        ChannelKind.Room => town.All,
        ChannelKind.Guild => [.. guilds.MemberIdsOf(channel.Id).Select(town.Find).OfType<Townsperson>()],
        _ => town.Find(channel.Id) is { } listener ? [listener] : [],
    };

    /// <summary>Whether a person would hear what is said in that room or guild.</summary>
    public bool HasAudience(ChatChannel channel) => channel.Kind == ChannelKind.Room
        ? rooms.PersonsIn(channel.Id).Count > 0
        : guilds.MemberIdsOf(channel.Id).Exists(id => sessions.IsConnected(id));
}
