namespace Yorunami.Server;

/// <summary>
/// Passes on what persons and townspeople say in a room, in a guild, or privately to a friend. A person and a townsperson may
/// also answer each other without being friends.
/// </summary>
internal sealed class Chat(
    ChatRooms rooms, Guilds guilds, Friendships friendships, PrivateLines history, LineRules rules, Cards cards, Pushes pushes,
    Features features, Transactions transactions, GameClock clock)
{
    private const int MostUnaskedADay = 3;

    public void Say(int speakerId, ChatChannel channel, string text)
    {
        var speaker = cards.Get(speakerId);
        RequireRight(speaker, channel);
        rules.RequireLine(speaker, text);
        Deliver(new ChatLine(speaker, channel, text));
    }

    public void SayInGuild(int speakerId, string text) => Say(speakerId, ChatChannel.Guild(guilds.GuildIdOf(speakerId)), text);

    public void SayPrivately(int speakerId, int friendId, string text) => Say(speakerId, ChatChannel.To(friendId), text);

    /// <summary>
    /// Has a townsperson write to a person of their own accord. Only the server decides this, so the right to speak isn't
    /// checked. Lines beyond the day's limit are dropped.
    /// </summary>
    public void SayUnasked(int townspersonId, int listenerId, string text)
    {
        if (!Player.IsPerson(listenerId)) return;

        var today = GameCalendar.StartOf(Period.GameDay, clock.Now);
        if (history.UnaskedSince(listenerId, today) >= MostUnaskedADay) return;

        Deliver(new ChatLine(cards.Get(townspersonId), ChatChannel.To(listenerId), text) { IsUnasked = true });
    }

    public void Announce(Player player, ChatChannel channel, GainNotice gain)
    {
        var speaker = cards.Get(player.Id);
        RequireRight(speaker, channel);
        rules.RequireGain(player, gain);
        Deliver(new ChatLine(speaker, channel, gain.ToString()) { Gain = gain });
    }

    // The channel's id is 0 if the speaker is in no room or guild, or if the client has named a listener who doesn't exist.
    private void RequireRight(Card speaker, ChatChannel channel) =>
        Refusal.Unless(channel.Id != 0 && MaySpeakIn(channel, speaker), ApiInfoCode.NotAllowed);

    private bool MaySpeakIn(ChatChannel channel, Card speaker) => channel.Kind switch
    {
        ChannelKind.Room => speaker.IsTownsperson || rooms.RoomOf(speaker.Id) == channel.Id,
        ChannelKind.Guild => guilds.GuildIdOf(speaker.Id) == channel.Id,
        _ => friendships.AreFriends(speaker.Id, channel.Id) || MayAnswer(speaker, channel.Id),
    };

    private bool MayAnswer(Card speaker, int listenerId)
    {
        var involvesTownsperson = speaker.IsTownsperson || !Player.IsPerson(listenerId);
        return involvesTownsperson && history.HasWritten(listenerId, speaker.Id);
    }

    private void Deliver(ChatLine line)
    {
        var id = line.Channel.Id;
        switch (line.Channel.Kind)
        {
            case ChannelKind.Room:
                pushes.Send(rooms.PersonsIn(id), ChatForms.InRoom(line));
                break;
            case ChannelKind.Guild:
                pushes.Send(guilds.MemberIdsOf(id), ChatForms.InGuild(line));
                break;
            default:
                // Only the listener gets the line, because the speaker's client has shown it already.
                var listenerCard = cards.Get(id);
                var storedLineId = history.Add(line);
                pushes.Send(id, ChatForms.Private(line.Speaker, listenerCard, line.Text, storedLineId));
                break;
        }

        transactions.Afterwards(() => features.With<IChatListener>().ToList().ForEach(listener => listener.OnSaid(line)));
    }
}
