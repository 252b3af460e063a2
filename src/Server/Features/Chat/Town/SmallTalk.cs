namespace Yorunami.Server;

/// <summary>The scenes that the townspeople play in a room or a guild, for as long as a person is there.</summary>
internal sealed class SmallTalk(
    Town town, Talk talk, Repertoire repertoire, Gossip gossip, TalkClock talkClock, Company company, Chat chat, Guilds guilds,
    Transactions transactions, Dice dice) : Feature, IChatListener, IGuildWatcher
{
    private const int FirstSeconds = 10, ShortestGap = 4, LongestGap = 12;

    private readonly HashSet<ChatChannel> running = [];

    public void OnEntered(int personId, int room)
    {
        Begin(ChatChannel.Room(room));
        Begin(ChatChannel.Guild(guilds.GuildIdOf(personId)));
    }

    public void OnJoined(Guild guild, int playerId)
    {
        if (Player.IsPerson(playerId)) transactions.Afterwards(() => Begin(ChatChannel.Guild(guild.Id)));
    }

    private void Begin(ChatChannel channel)
    {
        if (town.IsLively && channel.Id != 0 && running.Add(channel))
            talkClock.In(FirstSeconds, () => Play(channel, surely: true));
    }

    private void Play(ChatChannel channel, bool surely = false)
    {
        if (!company.HasAudience(channel))
        {
            running.Remove(channel);
            return;
        }

        var (kind, present) = (channel.Kind == ChannelKind.Room ? TalkKind.Room : TalkKind.Guild, company.In(channel));
        var possible = talk.PossibleScenes(kind, present);
        var fresh = repertoire.Fresh(channel, possible);
        var pause = kind == TalkKind.Room ? talkClock.Between(60, 180) : talkClock.Between(180, 480);

        // The fewer are left, the longer they have to last.
        if (fresh.Count > 0 && (surely || dice.Between(1, possible.Count) <= fresh.Count))
            pause = Math.Max(pause, Perform(channel, kind, dice.Pick(fresh), present));
        talkClock.In(pause, () => Play(channel));
    }

    /// <returns>The seconds until it is over.</returns>
    private int Perform(ChatChannel channel, TalkKind kind, string scene, IReadOnlyCollection<Townsperson> present)
    {
        repertoire.Note(channel, scene);
        var seconds = 0;
        foreach (var (speaker, text) in talk.Scene(kind, scene, present, gossip.OfTheDay()))
        {
            talkClock.In(seconds, () => chat.Say(speaker.Id, channel, text));
            seconds += talkClock.Between(ShortestGap, LongestGap);
        }

        return seconds;
    }
}
