namespace Yorunami.Server;

/// <summary>Lets the townspeople play scenes in a room or a guild for as long as a person is there.</summary>
internal sealed class SmallTalk(
    Town town, Talk talk, Repertoire repertoire, Gossip gossip, TalkClock talkClock, Company company, Chat chat, Guilds guilds,
    Transactions transactions, Dice dice) : Feature, IChatListener, IGuildWatcher
{
    private const int SecondsUntilFirstScene = 10;
    private const int LeastSecondsBetweenLines = 4, MostSecondsBetweenLines = 12;
    private const int LeastSecondsBetweenRoomScenes = 60, MostSecondsBetweenRoomScenes = 180;
    private const int LeastSecondsBetweenGuildScenes = 180, MostSecondsBetweenGuildScenes = 480;

    private readonly HashSet<ChatChannel> running = [];

    public void OnEntered(int personId, int room)
    {
        // A person enters a room when their client begins to show the chat, which also has the lines of their guild.
        Begin(ChatChannel.Room(room));
        Begin(ChatChannel.Guild(guilds.GuildIdOf(personId)));
    }

    public void OnJoined(Guild guild, int playerId)
    {
        // If the new member can't be stored, no scene begins.
        if (Player.IsPerson(playerId)) transactions.Afterwards(() => Begin(ChatChannel.Guild(guild.Id)));
    }

    private void Begin(ChatChannel channel)
    {
        if (!town.IsLively || channel.Id == 0) return;

        var isNew = running.Add(channel);
        if (isNew) talkClock.In(SecondsUntilFirstScene, () => Play(channel, surely: true));
    }

    private void Play(ChatChannel channel, bool surely = false)
    {
        if (!company.HasAudience(channel))
        {
            running.Remove(channel);
            return;
        }

        var kind = channel.Kind == ChannelKind.Room ? TalkKind.Room : TalkKind.Guild;
        var present = company.In(channel);
        var possible = talk.PossibleScenes(kind, present);
        var fresh = repertoire.Fresh(channel, possible);

        var pauseSeconds = kind == TalkKind.Room
            ? talkClock.Between(LeastSecondsBetweenRoomScenes, MostSecondsBetweenRoomScenes)
            : talkClock.Between(LeastSecondsBetweenGuildScenes, MostSecondsBetweenGuildScenes);

        // The fewer fresh scenes are left, the less often one is played, so that they last longer.
        var isPlayed = fresh.Count > 0 && (surely || dice.Between(1, possible.Count) <= fresh.Count);
        if (isPlayed)
        {
            var sceneSeconds = Perform(channel, kind, dice.Pick(fresh), present);
            pauseSeconds = Math.Max(pauseSeconds, sceneSeconds);
        }

        talkClock.In(pauseSeconds, () => Play(channel));
    }

    private int Perform(ChatChannel channel, TalkKind kind, string scene, IReadOnlyCollection<Townsperson> present)
    {
        repertoire.Note(channel, scene);
        var seconds = 0;
        foreach (var (speaker, text) in talk.Scene(kind, scene, present, gossip.OfTheDay()))
        {
            talkClock.In(seconds, () => chat.Say(speaker.Id, channel, text));
            seconds += talkClock.Between(LeastSecondsBetweenLines, MostSecondsBetweenLines);
        }

        return seconds;
    }
}
