namespace Yorunami.Server;

/// <summary>
/// Says things: in a room, in a guild, or to one player, who is a friend. A person and a townsperson may also answer each other.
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

    /// <summary>A townsperson writes to a person, friend or not; one who has had enough of that today gets nothing.</summary>
    public void SayUnasked(int townspersonId, int personId, string text)
    {
        var today = GameCalendar.StartOf(Period.GameDay, clock.Now);
        if (Player.IsPerson(personId) && history.UnaskedSince(personId, today) < MostUnaskedADay)
            Deliver(new ChatLine(cards.Get(townspersonId), ChatChannel.To(personId), text) { IsUnasked = true });
    }

    /// <summary>Tells a room or a guild of a rare unit or disc that the player has.</summary>
    public void Announce(Player player, ChatChannel channel, GuildNotice gain)
    {
        var speaker = cards.Get(player.Id);
        RequireRight(speaker, channel);
        rules.RequireGain(player, gain);
        Deliver(new ChatLine(speaker, channel, gain.ToString()) { Gain = gain });
    }

    private void RequireRight(Card speaker, ChatChannel channel) => Refusal.Unless(
        channel.Id != 0 && channel.Kind switch
        {
            ChannelKind.Room => speaker.IsTownsperson || rooms.RoomOf(speaker.Id) == channel.Id,
            ChannelKind.Guild => guilds.GuildIdOf(speaker.Id) == channel.Id,
            _ => friendships.AreFriends(speaker.Id, channel.Id)
                || ((speaker.IsTownsperson || !Player.IsPerson(channel.Id)) && history.HasWritten(channel.Id, speaker.Id)),
        },
        ApiInfoCode.NotAllowed);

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
                // Not to the speaker, whose client has shown it already.
                pushes.Send(id, ChatForms.Private(line.Speaker, cards.Get(id), line.Text, history.Add(line)));
                break;
        }

        transactions.Afterwards(() => features.With<IChatListener>().ToList().ForEach(listener => listener.OnSaid(line)));
    }
}
