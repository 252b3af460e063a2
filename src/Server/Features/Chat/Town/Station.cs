namespace Yorunami.Server;

/// <summary>
/// The official account in the chat. It has a list of notices and lines that every player can read, and greets each person who
/// comes into a room.
/// </summary>
internal sealed class Station(Town town, Talk talk, TalkClock talkClock, ChatRooms rooms, Cards cards, Pushes pushes)
    : Feature, IChatListener
{
    private const int MostAddedLines = 50, GreetingSeconds = 3;

    private readonly List<string> addedLines = [];
    private readonly HashSet<int> greeted = [];

    public JsonArray NoticesAndLines()
    {
        var list = TextsOf("notice").ToJsonArray(ChatForms.Notice);
        if (town.Official is not { } station) return list;

        var card = cards.Get(station.Id);
        foreach (var text in TextsOf("line").Concat(addedLines)) list.Add(ChatForms.OfficialLine(card, text));
        return list;
    }

    public void Say(int speakerId, string text)
    {
        RequireOfficial(speakerId);
        addedLines.Add(text);
        addedLines.RemoveRange(0, Math.Max(addedLines.Count - MostAddedLines, 0));
    }

    public void AnnounceLogin(int speakerId, string text)
    {
        RequireOfficial(speakerId);
        pushes.Send(rooms.Everybody, ChatForms.OfficialLogin(cards.Get(speakerId), text));
    }

    public void OnEntered(int personId, int room)
    {
        if (!town.IsLively || town.Official is not { } station) return;

        var isFirstRoom = greeted.Add(personId);
        if (!isFirstRoom) return;

        // The greeting is sent as if the official account had just logged in.
        talkClock.In(GreetingSeconds, () =>
            pushes.Send(personId, ChatForms.OfficialLogin(cards.Get(station.Id), TextsOf("login").First())));
    }

    public override void OnDisconnect(int playerId, ConnectionKind kind)
    {
        if (kind == ConnectionKind.Main) greeted.Remove(playerId);
    }

    private IEnumerable<string> TextsOf(string topic) => talk.Lines(TalkKind.Official, topic).Select(line => line.Text);

    // Clients have requests for the official account. But nobody can log in as it, so all these requests are refused.
    private void RequireOfficial(int speakerId) => Refusal.Unless(town.Official?.Id == speakerId, ApiInfoCode.NotAllowed);
}
