namespace Yorunami.Server;

internal sealed class ChatRequests(
    Chat chat, ChatRooms rooms, Station station, PrivateLines history, Guilds guilds, Cards cards, Merits merits, Pushes pushes,
    GameTables tables) : Feature
{
    private Dictionary<string, string> ReasonsByRefusalCode =>
        field ??= tables.Rows("Server/chat_refusals", row => KeyValuePair.Create(row["code"], row["text"])).ToDictionary();

    public override void AddRoutes(Routes routes)
    {
        // These requests come on the chat connection.
        AddEntrance(
            routes, ApiPaths.CHAT_JOIN_ROOM, call => rooms.EnterAny(call.PlayerId, preferred: rooms.RoomOf(call.PlayerId)));
        AddEntrance(
            routes, ApiPaths.CHAT_JOIN_WITH_ROOM_ID, call => rooms.EnterAny(call.PlayerId, preferred: call.Int("oldRoomId")));
        AddEntrance(routes, ApiPaths.CHAT_CHANGE_ROOM, call => rooms.Enter(call.PlayerId, call.Int("newRoomId")));
        routes.AddMarked(ApiPaths.CHAT_SEND_MESSAGE, senderKey: "senderId", SayInRoom);
        routes.AddMarked(ApiPaths.CHAT_SEND_PRIVATE_MESSAGE, senderKey: "senderId", SayPrivately);
        routes.AddMarked(ApiPaths.CHAT_SEND_SYSTEM_MESSAGE, senderKey: "senderId", AnnounceInRoom);

        // The client calls the official account an artist.
        routes.AddMarked(
            ApiPaths.CHAT_SEND_ARTIST_LOGINED,
            senderKey: "artistId",
            call => station.AnnounceLogin(call.PlayerId, ContentOf(call)));

        // These come on the main connection.
        routes.Add(ApiPaths.CHAT_SEND_GUILD_MESSAGE, SayInGuild);
        routes.Add(ApiPaths.CHAT_SEND_OFFOICIAL_MESSAGE, SayOfficially);
        routes.Add(ApiPaths.CHAT_OFFICIAL_LIST, ListOfficialLines);
        routes.Add(ApiPaths.CHAT_PRIVATE_LIST, ListPrivateLines);
        routes.Add(ApiPaths.CHAT_PRIVATE_READ, call => history.NoteRead(call.PlayerId, call.Int("id")));

        // The client also reports each line that the player has said, because missions count the lines. This reply brings the
        // missions' progress, while the request with the line itself gets no reply.
        routes.Add(ApiPaths.CHAT_SEND_TO_MAIN_SEVER, call => merits.Record(call.Player, Merit.Chatted));
    }

    private static string ContentOf(Call call) => call.Text("content", ChatLimits.LongestLine);

    private void AddEntrance(Routes routes, string path, Func<Call, JoinResult> enter) => routes.AddMarked(
        path,
        senderKey: "playerId",
        call =>
        {
            call.Answer["result"] = (int)enter(call);
            call.Answer["roomId"] = rooms.RoomOf(call.PlayerId);
        },
        onWrongMark: call => call.Answer["result"] = (int)JoinResult.Failed);

    // Clients get no reply when they send a line, so the reason for a refusal is sent to them as a line of the chat. The request
    // then goes on as if nothing had happened. That does no harm, because a line is refused before anything is written.
    private void Speak(Call call, ChatChannel channel, string? listener = null)
    {
        var text = ContentOf(call);
        try
        {
            chat.Say(call.PlayerId, channel, text);
        }
        catch (Refusal refusal) when (ReasonsByRefusalCode.TryGetValue(refusal.Code, out var reason))
        {
            pushes.Send(call.PlayerId, ChatForms.Unsaid(reason, channel, text, listener));
        }
    }

    private void SayInRoom(Call call) => Speak(call, ChatChannel.Room(rooms.RoomOf(call.PlayerId)));

    private void SayPrivately(Call call)
    {
        var listener = call.Text("receiveNames");

        // If nobody has this name, the id is 0, and the line is refused.
        Speak(call, ChatChannel.To(cards.FindByName(listener)?.Id ?? 0), listener);
    }

    private void AnnounceInRoom(Call call)
    {
        chat.Announce(call.Player, ChatChannel.Room(rooms.RoomOf(call.PlayerId)), new(IdOf("unitId"), IdOf("discId")));

        int IdOf(string key) => call.Has(key) ? call.Int(key) : GainNotice.None;
    }

    private void SayInGuild(Call call)
    {
        // Routes.Add checks the parameter "playerId", but this request calls it "senderId".
        Refusal.Unless(call.Int("senderId") == call.PlayerId, ApiInfoCode.NotAllowed);
        switch (call.Int("type"))
        {
            case GainNotice.LineType:
                Speak(call, ChatChannel.Guild(guilds.GuildIdOf(call.PlayerId)));
                break;
            case GainNotice.NoticeType when GainNotice.Read(ContentOf(call)) is { } gain:
                chat.Announce(call.Player, ChatChannel.Guild(guilds.GuildIdOf(call.PlayerId)), gain);
                break;
            default:
                throw new Refusal(ApiInfoCode.BadRequest);
        }
    }

    private void SayOfficially(Call call)
    {
        station.Say(call.PlayerId, ContentOf(call));
        ListOfficialLines(call);
    }

    private void ListOfficialLines(Call call) => call.Answer["chatNotificationMessages"] = station.NoticesAndLines();

    private void ListPrivateLines(Call call) => call.Answer["chatPrivateMessages"] = new JsonObject
    {
        ["resultList"] = history.Of(call.PlayerId)
            .ToJsonArray(line => ChatForms.OfHistory(cards.Get(line.SpeakerId), cards.Get(line.ListenerId), line)),
    };
}
