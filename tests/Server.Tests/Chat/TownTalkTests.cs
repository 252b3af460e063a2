/*
 * Lets the server's time pass and reads what townspeople have said meanwhile. After advances the
 * time and takes the pushes of Sora's chat connection, so each call returns only new lines. InRoom
 * keeps those said to the room, and Answers those whose text belongs to a topic in the table of
 * answers. The tests use periods just short of and just beyond the moment when something is due,
 * which makes the order and length of the calls to After matter.
 */
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Yorunami.Server.Tests;

/// <summary>What townspeople say by themselves, and what they answer.</summary>
public sealed class TownTalkTests : ServerTest
{
    private readonly ChatTalker sora;

    public TownTalkTests() : base(Townspeople.Lively) => sora = new(Sora);

    [Fact]
    public void TheStationSignsOnAndASceneBeginsAfterTenSeconds()
    {
        Assert.Equal(ChatTalker.OfficialLogin, (int)Assert.Single(After(9))["target"]!);
        // Together with the nine seconds before, this reaches 10.1 seconds, when exactly one line
        // of the scene has been said.
        Assert.Single(InRoom(After(1.1)));
    }

    [Theory]
    [InlineData(8)]
    [InlineData(14)]
    [InlineData(20)]
    [InlineData(2)]
    public void NoSceneComesAgainForHoursInAnotherRoomOrAfterARestartOfTheServer(int hour)
    {
        // Sleeps until the wanted hour comes next. From 20 to 2 o'clock that is (2 - 20 + 24) % 24
        // = 6 hours.
        Server.Sleep(TimeSpan.FromHours((hour - GameCalendar.Local(Now).Hour + 24) % 24));
        List<string> heard = [];
        for (var room = 1; room <= 4; room++)
        {
            // Every room is visited after a restart of its own, so the final check covers repeats
            // across rooms and across restarts at once.
            Server.Restart();
            LogInAgain();
            var talker = new ChatTalker(Sora);
            talker.Enter(ApiPaths.CHAT_CHANGE_ROOM, room);
            Server.Advance(TimeSpan.FromMinutes(30));
            var lines = InRoom(talker.Line.TakePushes());
            // The first room has to be the liveliest: at least 15 lines in half an hour, where two
            // are enough elsewhere.
            Assert.InRange(lines.Count, room == 1 ? 15 : 2, 90);
            heard.AddRange(lines.Select(line => $"{line["content"]}"));
        }

        // A line of the table may have gaps, such as "{name}", that anything can fill.
        var rows = Server.Get<TownTables>().Talk[TalkKind.Room]
            .Select(row => Regex.Replace(Regex.Escape(row.Text), @"\\{.*?}", "[^{}]+"))
            .Select(pattern => new Regex($"^{pattern}$")).ToList();
        Assert.All(heard, line => Assert.Contains(rows, row => row.IsMatch(line)));
        // Counts by the table's row and not by the text, so a row that comes again with its gaps
        // filled differently is still a repeat.
        Assert.DoesNotContain(rows, row => heard.Count(line => row.IsMatch(line)) > 1);
    }

    [Fact]
    public void ARoomThatHasBeenLeftFallsSilentAndWakesAgain()
    {
        sora.Enter(ApiPaths.CHAT_CHANGE_ROOM, 2);
        Server.Advance(TimeSpan.FromSeconds(20));
        sora.Enter(ApiPaths.CHAT_CHANGE_ROOM, 1);
        // Throws away what was said in room 2, or it would be taken for lines of room 1.
        sora.Heard();

        // On the return the room waits its ten seconds anew, just as when the player first came.
        Assert.Empty(InRoom(After(9)));
        Assert.Single(InRoom(After(1.1)));
    }

    /// <summary>
    /// The later line decides, unless it has no topic of its own. "ふむ" after a question about raids
    /// leaves the raid as the topic, and a stamp after "ふむ" leaves "other". A greeting to the
    /// postcard's writer counts as a greeting, and capital letters make no difference.
    /// </summary>
    [Theory]
    [InlineData("こんばんは！", "レイドって？", "raid", "greeting")]
    [InlineData("レイドって？", "ふむ", "raid", "other")]
    [InlineData("ふむ", "#lau", "other", "stamp")]
    [InlineData("ふむ", "流しのはがきさん、こんばんは", "greeting", "postcards")]
    [InlineData("ふむ", "THANKS", "thanks", "other")]
    public void TwoLinesInARowGetOneAnswerOnTheLatestTopic(
        string first, string second, string topic, string unanswered)
    {
        sora.Say(first);
        sora.Say(second);
        // No answer may come within 7.9 seconds. The next 18 must bring exactly one, which also
        // shows that the two lines are not answered separately.
        Assert.Empty(Answers(After(7.9), topic));

        var heard = After(18);
        Assert.Single(Answers(heard, topic));
        Assert.Empty(Answers(heard, unanswered));
    }

    [Fact]
    public void WhoHasAnsweredAlsoTakesTheThanks()
    {
        // Five rounds make it unlikely that a speaker chosen by chance would be the same person
        // each time.
        for (var i = 0; i < 5; i++)
        {
            sora.Say("レイドって？");
            var adviser = SpeakerOf(Answers(After(26), "raid"));
            sora.Say("ありがとう！");
            Assert.Equal(adviser, SpeakerOf(Answers(After(26), "thanks")));
            Server.Advance(TimeSpan.FromMinutes(4));
        }

        static int SpeakerOf(List<JsonNode> answers) => (int)Assert.Single(answers)["senderId"]!;
    }

    [Fact]
    public void AFriendWhoIsAwakeAnswersInPrivateAndTheGuildTalksAndAnswersToo()
    {
        Change(player => player.Rank = 8);
        Change(player => Server.Get<Guilds>().Join(player, Server.Get<Guilds>().FindByName("夜ふかし番組部")!.Id));
        var mike = IdOf("ミケ");
        Server.Do(() => Server.Get<Friendships>().Befriend(sora.Id, mike));
        sora.Whisper("ミケ", "おやすみ");
        sora.SayInGuild("相性って？");

        // Lines of the room come on this connection too, so the private one is picked out by its
        // target.
        var answer = Assert.Single(After(26), line => (int)line["target"]! == ChatTalker.Private);
        Assert.Single(Answers([answer], "goodbye"));
        var inGuild = Sora.TakePushes();
        Assert.Single(Answers(inGuild, "element"));
        var talk = Server.Get<TownTables>().Talk[TalkKind.Guild];
        // Besides the answer, somebody has to say a line from the table of guild talk unasked.
        Assert.Contains(inGuild, line => talk.Any(row => row.Text == $"{line["content"]}"));
    }

    [Fact]
    public void ANewcomerIsWelcomedInTheGuildsChat()
    {
        Change(player => player.Rank = 8);
        Change(player => Server.Get<Guilds>().Join(player, Server.Get<Guilds>().FindByName("夜ふかし番組部")!.Id));
        After(41);

        var lines = Sora.TakePushes().FindAll(line => (int)line["type"]! == GainNotice.LineType);
        // Others may talk in the guild meanwhile. The name at the start tells the welcome from
        // their lines, and there must be only one.
        Assert.Single(lines, line => $"{line["content"]}".StartsWith("そらさん、"));
    }

    [Fact]
    public void ThreeUnaskedPrivateLinesADayAreEnough()
    {
        var mike = IdOf("ミケ");
        for (var times = 0; times < 5; times++) Write();
        Assert.Equal(3, sora.History().Count);

        // The next day allows lines again. Only one more is written, so the history grows from 3
        // to 4.
        Server.Now += TimeSpan.FromDays(1);
        Write();
        Assert.Equal(4, sora.History().Count(line => line == "ミケ:ねえ"));

        void Write() => Server.Do(() => Server.Get<Chat>().SayUnasked(mike, sora.Id, "ねえ"));
    }

    [Fact]
    public void TheStationHasNoticesAndLinesAndCanAddOne()
    {
        Server.Do(() => Server.Get<Station>().Say(Server.Get<Town>().Official!.Id, "臨時です"));
        var listed = Sora.Ask(ApiPaths.CHAT_OFFICIAL_LIST).Answer["chatNotificationMessages"]!.AsArray();

        // Distinct keeps the order of first appearance, so the list has both types and starts with
        // type 1.
        Assert.Equal([1, 2], listed.Select(entry => (int)entry!["type"]!).Distinct());
        Assert.Equal("ヨルナミ放送局:臨時です", ChatTalker.Told(listed[^1]!));
    }

    // Those of the pushes that were said in the room.
    private static List<JsonNode> InRoom(List<JsonNode> pushes) =>
        pushes.FindAll(line => (int)line["target"]! == ChatTalker.Room);

    // Lets so much time pass.
    // Returns what has come on the player's chat connection.
    private List<JsonNode> After(double seconds)
    {
        Server.Advance(TimeSpan.FromSeconds(seconds));
        return sora.Line.TakePushes();
    }

    // Those of the pushes that answer somebody on this topic.
    private List<JsonNode> Answers(List<JsonNode> pushes, string topic)
    {
        // The table's rows have gaps for a name, so they are filled as for Sora before they are
        // compared with what was said.
        var texts = Server.Get<Talk>().Lines(TalkKind.Answer, topic).Select(row => new TalkWords("そら").Fill(row.Text)).ToList();
        return pushes.FindAll(line => (int?)line["senderId"] != sora.Id && texts.Contains($"{line["content"]}"));
    }
}
