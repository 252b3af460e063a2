/*
 * Checks the townspeople of a running server: which units and teams they own, when they visit, and
 * which lines they speak. The base class is given the lively town and the type VisitorsBook, so
 * the tests can get that feature from the server and see the visits it noted. Time passes only by
 * setting the clock, and the server then does what has come due, visits included. The test of an
 * old save runs on a server of its own, because it has to restart with other settings.
 */
namespace Yorunami.Server.Tests;

/// <summary>The townspeople: their bands, their hours, and what they say.</summary>
public sealed class TownTests() : ServerTest(Townspeople.Lively, typeof(VisitorsBook))
{
    private Town Town => Server.Get<Town>();

    [Fact]
    public void EveryoneHasABandOfTheirStrengthInTheLowestFormsThatAllowIt()
    {
        var forms = Server.Get<CoreTables>().Forms;
        Assert.NotEmpty(Town.All);
        foreach (var who in Town.All)
        {
            var player = Server.Read(who.Id, player => player);
            Assert.True(Unlocks.IsOpen(player, Unlock.Pvp));
            Assert.Equal([4, 3, 4], player.Teams.Select(team => team.Members.Count()));
            // Holds only if there is one disc for each unit, in the same order, worn by that unit.
            Assert.Equal(player.Units.Select(unit => (int?)unit.Id), player.Discs.Select(disc => disc.UnitId));
            // The last digit of a master id is the form, so dividing by 10 leaves the spirit:
            // 300811 and 300814 both give 30081.
            Assert.Equal(who.Favourite / 10, player.Unit(player.MainUnitId).MasterId / 10);
            Assert.Equal(4, player.Units.DistinctBy(unit => unit.MasterId / 10).Count());
            Assert.All(player.Units, unit =>
            {
                // The lower bound is the unit's level and the upper one is that level or the
                // form's cap, whichever is less. So this passes only if the unit has exactly the
                // person's level and its form allows it.
                Assert.InRange(who.Level, unit.Level, Math.Min(unit.Level, forms[unit.MasterId].Rarity.LevelCap));
                var before = forms.GetValueOrDefault(unit.MasterId - 1);
                // A lower form would have done if its cap reached the person's level, so the form
                // before, if there is one, must end below it.
                Assert.True(before is null || before.Rarity.LevelCap < who.Level);
                // The mark belongs to a form that the one before evolves into, and to a form that
                // has no evolution ahead.
                Assert.Equal(before?.EvolvedId == unit.MasterId || forms[unit.MasterId].EvolvedId == 0, unit.IsEvolved);
            });
        }
    }

    [Fact]
    public void NobodyLogsInAsOneOfThem() =>
        Assert.Equal(ApiInfoCode.UnknownAccount, new BareClient(Server).LogIn(IdOf("ミケ"), "").Code);

    [Fact]
    public void TheyMoveIntoAnOldSaveAndLeaveAPersonTheName()
    {
        using var old = new TestServer();
        var person = new BareClient(old);
        person.Join("ミケ");
        old.Settings = old.Settings with { Townspeople = Townspeople.Still };
        // The first start moves the townspeople in. The second finds them in the save already and
        // must neither rename them again nor add units.
        for (var start = 0; start < 2; start++)
        {
            old.Restart();
            old.Now += TimeSpan.FromDays(30);
        }

        Assert.Equal("ミケ", old.Read(person.PlayerId, player => player.Name));
        Assert.Equal(("ミケ2", 4), old.Read(IdOf("ミケ"), player => (player.Name, player.Units.Count)));
        Assert.Empty(old.Log.Errors);
    }

    [Fact]
    public void EachVisitsOnceInEachOfTheirHoursAndIsOnlineInThem()
    {
        var visits = Server.Get<VisitorsBook>().Visits;
        // A game day begins at 5:00 in this time zone. Visits up to then are cleared, so just
        // those of the next 24 hours are counted.
        Server.Now = new DateTimeOffset(2026, 4, 2, 5, 0, 0, TimeSpan.FromHours(9));
        visits.Clear();
        Server.Now += TimeSpan.FromDays(1);

        // The list holds a quarter for each visit, so a second visit in the same quarter would
        // show as a repeated number.
        Assert.Equal([1, 2], QuartersOf("ミケ"));
        Assert.Equal([0, 3], QuartersOf("夜勤明け"));
        Assert.Empty(QuartersOf("留守番電話"));

        var asleep = IdOf("ミケ");
        var awake = IdOf("夜勤明け");
        Assert.Equal(visits.Last(visit => visit.Who == asleep).Time, Server.Read(asleep, player => player.LastLogin));
        // It is 5:00 again, the start of quarter 0, in which the second of the two is awake and
        // the first is not.
        Assert.Equal([Presence.Offline, Presence.Online], new[] { asleep, awake }.Select(Server.Get<Presence>().StatusOf));

        // A day has four quarters, of which the first begins at 5:00.
        int[] QuartersOf(string name)
        {
            var id = IdOf(name);
            var hours = visits.Where(visit => visit.Who == id).Select(visit => GameCalendar.Local(visit.Time).Hour);
            // Adding 19 is taking away 5 without going below zero: 5:00 gives 24 % 24 / 6 = 0,
            // 11:00 gives 30 % 24 / 6 = 1, and 4:00 gives 23 / 6 = 3.
            return [.. hours.Select(hour => (hour + 19) % 24 / 6)];
        }
    }

    [Fact]
    public void AwakenedUnitsOfAnOlderSaveLoseTheStarsOfTheirLastEvolutionAtTheNextVisit()
    {
        var master = IdOf("ソラ");
        Server.Do(() => Server.Get<PlayerStore>().Get(master).Units.ForEach(unit => unit.IsEvolved = true));

        Server.Now += TimeSpan.FromDays(1);

        Assert.Contains(Server.Read(master, player => player.Units), unit => !unit.IsEvolved);
    }

    [Fact]
    public void NoLineComesAgainBeforeTheOthersWereSaid()
    {
        var talk = Server.Get<Talk>();
        var cat = Town.Find(IdOf("ミケ"))!;
        var count = talk.Lines(TalkKind.Raid, "coming").Count(line => line.Voice == cat.Voice);
        // Takes five full rounds of the lines in this voice. The player's name stays the same, so
        // texts can differ only by their line.
        var heard = Enumerable.Range(0, 5 * count).Select(_ => talk.PickLine(TalkKind.Raid, "coming", cat, new(Player: "K")));
        Assert.All(heard.Chunk(count), round => Assert.Distinct(round));
    }

    [Fact]
    public void TalkFindsLinesByCueVoiceAndHour()
    {
        var talk = Server.Get<Talk>();
        var cat = Town.Find(IdOf("ミケ"))!;
        // A cue is found inside a longer text and in capitals too; a text without one has no
        // topic.
        Assert.Equal(["thanks", "greeting", null], new[] { "レイドありがとう", "HELLO", "ふむ" }.Select(talk.TopicOf));
        // A player's name that looks like a placeholder must come out as it is and not be filled
        // in.
        Assert.Equal("{unit}さん、いらっしゃい！ 好きな席どうぞ", talk.PickLine(TalkKind.Event, "welcome", cat, new(Player: "{unit}")));
        Assert.Null(talk.PickSpeech(TalkKind.Event, "welcome", [Town.Official!, Town.Find(IdOf("伝票の山"))!]));

        var scenes = talk.PossibleScenes(TalkKind.Room, Town.All);
        Assert.Contains("homura", scenes);
        Assert.DoesNotContain("union", scenes);
        var scene = talk.Scene(TalkKind.Guild, "gold", Town.All);
        Assert.Equal([Voice.Casual, Voice.Polite, Voice.Casual], scene.Select(speech => speech.Speaker.Voice));
        Assert.Equal(scene[0].Speaker, scene[2].Speaker);
    }

    // Notes when townspeople visit the game.
    private sealed class VisitorsBook(GameClock clock) : Feature, ITownLife
    {
        public List<(int Who, long Time)> Visits { get; } = [];

        public void OnTownspersonLogin(Townsperson visitor) => Visits.Add((visitor.Id, clock.Now));
    }
}
