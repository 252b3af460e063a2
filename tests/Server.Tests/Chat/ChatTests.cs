/*
 * Drives the chat with the requests that a client sends and judges it by what each player
 * receives. The constructor gives every player a ChatTalker, which opens a chat connection and
 * enters a room, and then makes Sora and Umi friends. Room and private lines arrive on the
 * talker's Line, guild lines on the main connection, so the tests look at both. Taking pushes
 * empties the connection: each check sees only what has come since the last one.
 */
using System.Text.Json.Nodes;
using static Yorunami.Protocol.ApiInfoCode;

namespace Yorunami.Server.Tests;

/// <summary>
/// What players say to each other. Sora and Umi share a guild and are friends; Kaze is a stranger. All three are in the first
/// room.
/// </summary>
public sealed class ChatTests : GuildTest
{
    private readonly ChatTalker sora, umi, kaze;

    public ChatTests()
    {
        sora = new(Sora);
        umi = new(Umi);
        kaze = new(Kaze);
        Server.Do(() => Server.Get<Friendships>().Befriend(sora.Id, umi.Id));
    }

    [Fact]
    public void ALineReachesTheSpeakersOwnRoomUnderTheirOwnNameAndNobodySpeaksForAnother()
    {
        // Kaze goes to room 2 first. Say sends room 7 and a wrong name with every line, so the
        // server can know the true room and name only from the connection.
        Assert.Equal((JoinResult.Joined, 2), kaze.Enter(ApiPaths.CHAT_CHANGE_ROOM, 2));
        sora.Say("やあ #lau");
        kaze.Say("にせもの", senderId: sora.Id);

        var line = Assert.Single(umi.Line.TakePushes());
        Assert.Equal(4, (int)line["type"]!);
        Assert.Equal((ChatTalker.Room, sora.Id), ((int)line["target"]!, (int)line["senderId"]!));
        // The speaker gets their own line back. Kaze's forged line comes to nobody, not even to
        // Kaze's own room.
        Assert.Equal(["ソラ:やあ #lau"], sora.Heard());
        Assert.Empty(kaze.Heard());
    }

    [Fact]
    public void AFullRoomSendsNewcomersOnAndAClosedConnectionFreesItsPlace()
    {
        // Three places are taken by Sora, Umi and Kaze, so these players fill the first room
        // exactly and the next one has to go to room 2.
        var others = Enumerable.Range(0, ChatRooms.Places - 3).Select(number => new ChatTalker(Join($"DJ{number}"))).ToList();
        var late = new ChatTalker(Join("おくれ"));

        Assert.Equal((JoinResult.Joined, 2), late.Entrance);
        // The two requests treat a full room differently. Changing rooms reports it and leaves the
        // player where they are, while joining with a room's id quietly leads to a room with a
        // free place, here room 2 again.
        Assert.Equal((JoinResult.RoomIsFull, 2), late.Enter(ApiPaths.CHAT_CHANGE_ROOM, 1));
        Assert.Equal((JoinResult.NoSuchRoom, 2), late.Enter(ApiPaths.CHAT_CHANGE_ROOM, 10));
        Assert.Equal((JoinResult.Joined, 2), late.Enter(ApiPaths.CHAT_JOIN_WITH_ROOM_ID, 1));
        // Sora already has a place in the full room and keeps it when she asks to join once more.
        Assert.Equal((JoinResult.Joined, 1), sora.Enter(ApiPaths.CHAT_JOIN_ROOM));
        others[0].Line.Dispose();
        // The same request that led to room 2 before now leads to room 1, because one connection
        // there has been closed.
        Assert.Equal((JoinResult.Joined, 1), late.Enter(ApiPaths.CHAT_JOIN_WITH_ROOM_ID, 1));
    }

    /// <summary>
    /// The piece is repeated so many times: 140 characters pass and 141 do not. Empty text, a bad
    /// word split by a space, a line break and the exact form of a gain notice are refused, but a
    /// text that only begins like a notice passes.
    /// </summary>
    [Theory]
    [InlineData("あ", 140, true)]
    [InlineData("あ", 141, false)]
    [InlineData("", 1, false)]
    [InlineData("死 ね", 1, false)]
    [InlineData("a\nb", 1, false)]
    [InlineData("unitID:1,discID:-1", 1, false)]
    [InlineData("unitIDって何？", 1, true)]
    public void EveryChannelJudgesATextAlike(string piece, int times, bool passes)
    {
        var text = string.Concat(Enumerable.Repeat(piece, times));
        sora.Say(text);
        sora.Whisper("ウミ", text);
        sora.SayInGuild(text);

        // Umi hears the room's line and the private one on the chat connection, and the guild's on
        // the main one. Hence a good text gives 2 and 1, a bad one nothing on either.
        Assert.Equal(passes ? (2, 1) : (0, 0), (umi.Heard().Count, Umi.TakePushes().Count));
    }

    [Fact]
    public void TheEleventhLineInTenSecondsIsHeldBackAndItsSpeakerTold()
    {
        for (var line = 0; line < 11; line++) sora.Say($"{line}");
        Assert.Equal(10, umi.Heard().Count);
        // Sora's own lines come back to her too, so the notice about the eleventh is the last of
        // her pushes.
        Assert.Equal(ChatTalker.System, (int)sora.Line.TakePushes()[^1]["target"]!);

        Server.Now += TimeSpan.FromSeconds(10);
        sora.Say("また");
        Assert.Equal(["ソラ:また"], umi.Heard());
    }

    [Fact]
    public void PrivateLinesReachNoStrangerAreNotEchoedAndTheLastFiftyOutlastARestart()
    {
        kaze.Whisper("ソラ", "ねえ");
        Assert.Empty(sora.Heard());
        Assert.Equal(ChatTalker.System, (int)Assert.Single(kaze.Line.TakePushes())["target"]!);

        // Two seconds between the lines keep Sora below the limit of ten in ten seconds, so that
        // all 51 are accepted.
        for (var line = 1; line <= 51; line++)
        {
            sora.Whisper("ウミ", $"{line}");
            Server.Now += TimeSpan.FromSeconds(2);
        }

        umi.Whisper("ソラ", "多いよ");
        // Sora's 51 whispers are missing here, since private lines do not come back to their
        // sender.
        Assert.Equal(["ウミ:多いよ"], sora.Heard());

        Server.Restart();
        LogInAgain();
        var history = new ChatTalker(Sora).History();
        // With Umi's answer there were 52 lines. The fifty newest remain, so "1" and "2" are gone
        // and "3" is the oldest.
        Assert.Equal((50, "ウミ:多いよ", "ソラ:3"), (history.Count, history[0], history[^1]));
    }

    [Fact]
    public void TheEndOfAFriendshipEndsTheConversationOfTwoPersons()
    {
        umi.Whisper("ソラ", "またね");
        sora.Whisper("ウミ", "またね");
        Server.Do(() => Server.Get<Friendships>().Remove(sora.Id, umi.Id));
        umi.Whisper("ソラ", "あのね");
        sora.Whisper("ウミ", "あのね");

        // Each history has the two lines from before the end of the friendship. The later two are
        // not stored for either person, and the earlier ones are not deleted.
        Assert.Equal((2, 2), (sora.History().Count, umi.History().Count));
    }

    [Fact]
    public void ATownspersonWhoHasWrittenCanBeAnsweredAndTheirLinesStayUnreadUntilTheyHaveBeenRead()
    {
        Server.OpenTown();
        LogInAgain();
        var listener = new ChatTalker(Sora);
        var mike = Server.Do(() => Server.Get<Cards>().FindByName("ミケ"))!.Id;
        // The townsperson begins the conversation. The two have not been made friends here, so
        // only this line allows Sora to answer.
        Write("はじめまして");
        listener.Whisper("ミケ", "こちらこそ");
        Write("また");

        var lines = History();
        // The newest line comes first: the second from the townsperson, Sora's answer, which
        // counts as read from the start, and the first from the townsperson. Marking the last
        // entry therefore changes only the third number.
        Assert.Equal([0, 1, 0], lines.Select(line => (int)line["isRead"]!));
        Sora.Tell(ApiPaths.CHAT_PRIVATE_READ, new { playerId = listener.Id, id = (int)lines[^1]["id"]! });
        Assert.Equal([0, 1, 1], History().Select(line => (int)line["isRead"]!));

        void Write(string text) => Server.Do(() => Server.Get<Chat>().SayUnasked(mike, listener.Id, text));

        List<JsonNode> History() =>
            [.. Sora.Ask(ApiPaths.CHAT_PRIVATE_LIST).Answer["chatPrivateMessages"]!["resultList"]!.AsArray().OfType<JsonNode>()];
    }

    [Fact]
    public void AGuildLineReachesTheMembersAndComesOnlyFromOne()
    {
        umi.SayInGuild("集合");
        kaze.SayInGuild("まぜて");
        kaze.SayInGuild("解散します", senderId: sora.Id);

        var line = Assert.Single(Sora.TakePushes());
        Assert.Equal((GainNotice.LineType, "ウミ:集合"), ((int)line["type"]!, ChatTalker.Told(line)));
        Assert.Single(Umi.TakePushes());
        // Kaze gets the refused text back under "unsaid". The line forged in Sora's name brings no
        // push at all, or there would be two.
        Assert.Equal("まぜて", (string?)Assert.Single(Kaze.TakePushes())["unsaid"]?["content"]);
    }

    [Fact]
    public void OnlyARareUnitThatThePlayerHasIsAnnounced()
    {
        // Each of the two units lacks one condition: the rare one is not held, and the common one
        // is held but has only three stars. Neither may be announced in the room or the guild.
        var rare = Unheld(stars: 5);
        var common = Unheld(stars: 3);
        Change(player => Server.Get<UnitBox>().AddUnit(player, common));
        Announce(rare);
        Announce(common);
        Assert.Equal((0, 0), (umi.Heard().Count, Umi.TakePushes().Count));

        Change(player => Server.Get<UnitBox>().AddUnit(player, rare));
        Announce(rare);
        var inRoom = Assert.Single(kaze.Line.TakePushes());
        var inGuild = Assert.Single(Umi.TakePushes());
        Assert.Equal((ChatTalker.Gain, rare), ((int)inRoom["target"]!, (int)inRoom["unitId"]!));
        Assert.Equal(
            (GainNotice.NoticeType, $"unitID:{rare},discID:-1"), ((int)inGuild["type"]!, (string)inGuild["content"]!));

        // The room's request has the unit's id in a field of its own, while the guild's notice
        // writes it into the text.
        void Announce(int unitId)
        {
            sora.Line.Tell(ApiPaths.CHAT_SEND_SYSTEM_MESSAGE, new { senderId = sora.Id, unitId });
            sora.SayInGuild($"unitID:{unitId},discID:-1", GainNotice.NoticeType);
        }

        int Unheld(int stars)
        {
            var forms = Server.Get<CoreTables>().Forms.Where(form => form.Value.Rarity.Stars == stars);
            return Read(player => forms.First(form => !player.HeldForms.Contains(form.Key)).Key);
        }
    }

    [Fact]
    public void NoPersonSpeaksAsAnOfficialAccount()
    {
        // This message gets no answer that could be checked, so the proof of its refusal is that
        // Umi hears nothing.
        sora.Line.Tell(ApiPaths.CHAT_SEND_ARTIST_LOGINED, new { artistId = sora.Id, content = "来ました" });

        Assert.Equal(NotAllowed, Sora.Ask(ApiPaths.CHAT_SEND_OFFOICIAL_MESSAGE, new { content = "お知らせ" }).Code);
        Assert.Empty(umi.Heard());
    }

    [Fact]
    public void TheOverviewDescribesThePlayerWhoIsNamedAndGivesNoSecretAway()
    {
        // With every unit locked, an overview that gave the locks away would contain a 1 that the
        // check below can find.
        Change(player => player.Units.ForEach(unit => unit.IsLocked = true));
        var answer = Kaze.Ask(ApiPaths.CHAT_CHECK_PLAYER, new { playerId = sora.Id }).Answer;

        Assert.Equal(("ソラ", "夜の波"), ((string)answer["player"]!["name"]!, (string)answer["society"]!));
        Assert.Equal(Read(player => player.MainUnitId), (int)answer["unit"]!["unitId"]!);
        Assert.NotEmpty(answer["unitTeam"]!.AsArray());
        Assert.DoesNotContain(Sora.AccountCode, answer.ToJsonString());
        Assert.DoesNotContain("\"isLocked\":1", answer.ToJsonString());
        Assert.Equal(BadRequest, Kaze.Ask(ApiPaths.CHAT_CHECK_PLAYER, new { playerId = 999_999 }).Code);
    }
}
