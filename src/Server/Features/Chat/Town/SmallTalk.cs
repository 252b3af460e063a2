namespace Yorunami.Server;

/// <summary>The scenes that the townspeople play in a room or a guild, for as long as a person is there.</summary>
internal sealed class SmallTalk(
    Town town, Talk talk, TalkClock talkClock, Company company, Chat chat, Guilds guilds, Transactions transactions, Dice dice)
    : Feature, IChatListener, IGuildWatcher
{
    private const int FirstSeconds = 10, ShortestGap = 4, LongestGap = 12;

    private readonly HashSet<ChatChannel> running = [];
    private readonly Dictionary<ChatChannel, HashSet<string>> heard = [];

    public void OnEntered(int personId, int room)
    {
        Begin(ChatChannel.Room(room));
        Begin(ChatChannel.Guild(guilds.GuildIdOf(personId)));
    }

    public void OnJoined(Guild guild, int playerId)
    {
        if (Player.IsPerson(playerId))
        {
            transactions.Afterwards(() => Begin(ChatChannel.Guild(guild.Id)));
        }
    }

    public void OnDisbanded(Guild guild) => heard.Remove(ChatChannel.Guild(guild.Id));

    private void Begin(ChatChannel channel)
    {
        if (town.IsLively && channel.Id != 0 && running.Add(channel))
        {
            talkClock.In(FirstSeconds, () => Play(channel));
        }
    }

    private void Play(ChatChannel channel)
    {
        if (!company.HasAudience(channel))
        {
            running.Remove(channel);
            return;
        }

        var seconds = 0;
        foreach (var (speaker, text) in NextScene(channel))
        {
            talkClock.In(seconds, () => chat.Say(speaker.Id, channel, text));
            seconds += talkClock.Between(ShortestGap, LongestGap);
        }

        var pause = channel.Kind == ChannelKind.Room ? talkClock.Between(60, 180) : talkClock.Between(180, 480);
        talkClock.In(Math.Max(pause, seconds), () => Play(channel));
    }

    // None is played again before all that are possible have been heard.
    private List<Speech> NextScene(ChatChannel channel)
    {
        var (kind, present) = (channel.Kind == ChannelKind.Room ? TalkKind.Room : TalkKind.Guild, company.In(channel));
        var possible = talk.PossibleScenes(kind, present);
        if (possible.Count == 0)
        {
            return [];
        }

        var known = heard[channel] = heard.GetValueOrDefault(channel) ?? [];
        if (possible.TrueForAll(known.Contains))
        {
            known.ExceptWith(possible);
        }

        var topic = dice.Pick(possible.FindAll(each => !known.Contains(each)));
        known.Add(topic);
        return talk.Scene(kind, topic, present);
    }
}
