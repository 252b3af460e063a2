namespace Yorunami.Server;

/// <summary>Knows which person is in which public room. Townspeople take no place.</summary>
internal sealed class ChatRooms(Features features, Transactions transactions) : Feature
{
    public const int Places = 50;

    private readonly Dictionary<int, int> roomByPerson = [];

    public List<int> Everybody => [.. roomByPerson.Keys];

    /// <summary>The number of the room in which a person is, or 0.</summary>
    public int RoomOf(int personId) => roomByPerson.GetValueOrDefault(personId);

    public List<int> PersonsIn(int room) => [.. roomByPerson.Where(each => each.Value == room).Select(each => each.Key)];

    public JoinResult EnterAny(int personId, int preferred)
    {
        // A person who has no preferred room yet comes with 0, which Enter refuses like a full room.
        foreach (var room in Enumerable.Range(1, ChatLimits.Rooms).Prepend(preferred))
        {
            var result = Enter(personId, room);
            if (result == JoinResult.Joined) return result;
        }

        return JoinResult.RoomIsFull;
    }

    public JoinResult Enter(int personId, int room)
    {
        if (room is < 1 or > ChatLimits.Rooms) return JoinResult.NoSuchRoom;
        if (RoomOf(personId) != room && PersonsIn(room).Count >= Places) return JoinResult.RoomIsFull;

        roomByPerson[personId] = room;
        transactions.Afterwards(() => features.With<IChatListener>().ToList().ForEach(each => each.OnEntered(personId, room)));
        return JoinResult.Joined;
    }

    public override void OnDisconnect(int playerId, ConnectionKind kind)
    {
        if (kind == ConnectionKind.Chat) roomByPerson.Remove(playerId);
    }
}
