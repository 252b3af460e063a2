namespace Yorunami.Server;

/// <summary>The official account: its notices, its lines, and its word that it is on the air.</summary>
internal sealed class Station(Town town, Talk talk, TalkClock talkClock, ChatRooms rooms, Cards cards, Pushes pushes)
    : Feature, IChatListener
{
    private const int MostAddedLines = 50, GreetingSeconds = 3;

    private readonly List<string> addedLines = [];
    private readonly HashSet<int> greeted = [];

    /// <summary>The notices, then the official lines.</summary>
    public JsonArray Programme()
    {
        var programme = TextsOf("notice").ToJsonArray(ChatForms.Notice);
        if (town.Station is { } station && cards.Get(station.Id) is var card)
            TextsOf("line").Concat(addedLines).ToList().ForEach(text => programme.Add(ChatForms.OfficialLine(card, text)));

        return programme;
    }

    /// <summary>Adds to the official lines, until the server stops.</summary>
    public void Say(int speakerId, string text)
    {
        RequireOfficial(speakerId);
        addedLines.Add(text);
        addedLines.RemoveRange(0, Math.Max(addedLines.Count - MostAddedLines, 0));
    }

    /// <summary>Tells every room that the official account has come.</summary>
    public void SignOn(int speakerId, string text)
    {
        RequireOfficial(speakerId);
        pushes.Send(rooms.Everybody, ChatForms.OfficialLogin(cards.Get(speakerId), text));
    }

    // Once a visit, however often the person changes rooms.
    public void OnEntered(int personId, int room)
    {
        if (town is { IsLively: true, Station: { } station } && greeted.Add(personId))
        {
            talkClock.In(GreetingSeconds, () =>
                pushes.Send(personId, ChatForms.OfficialLogin(cards.Get(station.Id), TextsOf("login").First())));
        }
    }

    public override void OnDisconnect(int playerId, ConnectionKind kind)
    {
        if (kind == ConnectionKind.Main) greeted.Remove(playerId);
    }

    private IEnumerable<string> TextsOf(string topic) => talk.Lines(TalkKind.Official, topic).Select(line => line.Text);

    private void RequireOfficial(int speakerId) => Refusal.Unless(town.Station?.Id == speakerId, ApiInfoCode.NotAllowed);
}
