namespace Yorunami.Server;

/// <summary>Which person is in which public room, while their chat connection lasts. Townspeople take no place.</summary>
internal sealed class ChatRooms(Features features, Transactions transactions) : Feature
{
    public const int Places = 50;

    private readonly Dictionary<int, int> roomByPerson = [];

    public List<int> Everybody => [.. roomByPerson.Keys];

    /// <summary>0 for one who is in none.</summary>
    public int RoomOf(int personId) => roomByPerson.GetValueOrDefault(personId);

    public List<int> PersonsIn(int room) => [.. roomByPerson.Where(seat => seat.Value == room).Select(seat => seat.Key)];

    /// <summary>The room that the person would like, else the first that has a place.</summary>
    public JoinResult EnterAny(int personId, int preferred) =>
        Enumerable.Range(1, ChatLimits.Rooms).Prepend(preferred).Any(room => Enter(personId, room) == JoinResult.Joined)
            ? JoinResult.Joined
            : JoinResult.RoomIsFull;

    /// <summary>One who is not let in stays where they were.</summary>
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
