/*
 * Starts quests over a client's requests, reports victories or defeats and checks what is paid,
 * charged and opened. Start and StartDungeon begin a battle with the first three units, and Win
 * settles the running one. Clear does both after moving the clock on, and is the way to make
 * progress. Where playing would take too long or could not give exact numbers, server.Change
 * writes into the stored player instead. All helpers share one client, which LogInAgain replaces.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Server.Tests;

/// <summary>Starting quests and reporting how they have ended.</summary>
public sealed class QuestTests : IDisposable
{
    /// <summary>
    /// The ten quests of the first chapter run from FirstQuest to FirstBoss without a gap, and the
    /// loops below count on it.
    /// </summary>
    private const int FirstQuest = 110101, FirstBoss = 110110, FirstHard = 120101;
    private const int FireStage = 130101, WaterStage = 130201, RecordFair = 130701;

    // The server's clock starts on a Wednesday.
    private readonly TestServer server = new();

    // The ids of the player's units.
    private readonly List<string> owned;

    /// <summary>
    /// Not readonly, because LogInAgain puts a new client here.
    /// </summary>
    private BareClient client;

    public QuestTests()
    {
        client = new BareClient(server);
        // Each unit comes as one text with its fields parted by '^', the id first.
        owned = [.. client.Join().Update["playerUnits"]!.AsArray().Select(unit => $"{unit}".Split('^')[0])];
    }

    // A team of three units, as a request names them.
    private string Band => string.Join(',', owned.Take(3)) + ",";

    public void Dispose()
    {
        server.Dispose();
        // Every test thus also fails if the server has logged an error, whatever its own
        // assertions say.
        Assert.Empty(server.Log.Errors);
    }

    [Fact]
    public void AVictoryPaysWhatTheStartHasShownAndTheFirstOneAGiftToo()
    {
        var start = Start(FirstQuest);
        var enemies = start.Answer["quest"]!["waves"]![0]!["enemys"]!.AsArray();
        // A start costs 5 of the 30 points of stamina.
        Assert.Equal(25, (int)start.Player["missionEn"]!);

        var won = Win();
        var end = won.Answer["battleEnd"]!;
        Assert.Equal(enemies.Sum(enemy => (int)enemy!["dropGold"]!), (int)end["drop"]!["dropGold"]!);
        var experience = end["updatedUnits"]!.AsArray().Select(each => (int)each!["unit"]!["exp"]!);
        // Each unit gets the whole sum, not a share of it, so only one distinct value is left.
        Assert.Equal([enemies.Sum(enemy => (int)enemy!["killExp"]!)], experience.Distinct());
        Assert.Equal((1, 2), ((int)end["playerBefor"]!["rank"]!, (int)won.Player["rank"]!));
        Assert.Equal(31, (int)won.Player["missionEn"]!);
        Assert.Equal(330, (int)won.Player["totalCoin"]!);
        Assert.Equal((0, 10), ((int)end["drop"]!["dropCoin"]!, (int)end["drop"]!["dropGachaPt"]!));
        Assert.Equal(FirstQuest, (int)won.Update["npcBattleProcess"]![0]!["mQuestId"]!);

        // The second victory brings no gift, so the crystals stay at 330.
        Start(FirstQuest);
        var again = Win();
        Assert.Null(again.Answer["battleEnd"]!["firstClearRewards"]);
        Assert.Equal(330, (int)again.Player["totalCoin"]!);
    }

    [Fact]
    public void ABattleIsSettledOnce()
    {
        Assert.Equal(ApiInfoCode.NoBattle, Win().Code);
        Start(FirstQuest);

        // A report that names another fight is refused and must leave the running battle as it is,
        // so that the right report still succeeds.
        Assert.Equal(ApiInfoCode.NoBattle, client.Ask(ApiPaths.BATTLE_VICTORY_NPC, new { fight = "2" }).Code);
        Assert.Equal(ApiInfoCode.SUCCESS, Win().Code);
        Assert.Equal(ApiInfoCode.NoBattle, Win().Code);
    }

    [Fact]
    public void ADefeatKeepsOnlyTheExperienceOfEnemiesThatWereThereEachOnce()
    {
        Start(FirstQuest);

        // Each enemy gives another amount, so the sum tells which of them have counted.
        List<Wave> waves = [WaveOf(1, 10, 100), WaveOf(1000, 10000, 100000)];
        // Puts known waves into the running battle, since those that the start has drawn would not
        // tell the enemies apart.
        server.Change(client.PlayerId, player => player.Set(player.Find<RunningBattle>()! with { Waves = waves }));
        // Each entry is a wave and an enemy, both counted from 1. 1:2 gives 10 and counts once
        // though it comes twice, and 2:1 gives 1000. The enemies 1:7 and 3:99 do not exist and x
        // is no entry, so 1010 remains.
        var lost = client.Ask(ApiPaths.BATTLE_DEFEAT_NPC, new { killDetail = "1:2,1:2,2:1,1:7,3:99,x" });

        Assert.Equal(1010, (int)lost.Answer["battleEnd"]!["unitExp"]!);
        Assert.Equal((10000, 0), ((int)lost.Player["gold"]!, (int)lost.Player["experience"]!));
        Assert.Empty(lost.Answer["battleEnd"]!["treasureBoxs"]!.AsArray());
        // A defeat does not open the next quest.
        Assert.Equal(ApiInfoCode.QuestClosed, Start(FirstQuest + 1).Code);

        static Wave WaveOf(params int[] experience) =>
            new(WaveKind.Ordinary, [.. experience.Select(each => new Enemy(Id: 6011001, Gold: 5, each))], Treasure: null);
    }

    /// <param name="team">The units that are sent, where {0} stands for the player's first one.</param>
    [Theory]
    [InlineData(FirstQuest + 1, 0, "{0}", ApiInfoCode.QuestClosed)]
    [InlineData(FirstHard, 1, "{0}", ApiInfoCode.QuestClosed)]
    [InlineData(FirstQuest, 1, "{0}", ApiInfoCode.BadRequest)]
    [InlineData(RecordFair, 1, "{0}", ApiInfoCode.BadRequest)]
    [InlineData(7, 0, "{0}", ApiInfoCode.BadRequest)]
    [InlineData(FirstQuest, 0, "", ApiInfoCode.BadRequest)]
    [InlineData(FirstQuest, 0, "{0},{0}", ApiInfoCode.BadRequest)]
    [InlineData(FirstQuest, 0, "{0},999999", ApiInfoCode.BadRequest)]
    [InlineData(FirstQuest, 0, "{0},{1},{2},{3},{4}", ApiInfoCode.BadRequest)]
    public void ARefusedStartCostsNothing(int questId, int difficulty, string team, string code)
    {
        // Places that a row does not name are ignored. The last row names five different units of
        // the player's, so only their number can be wrong.
        var units = string.Format(team, [.. owned]);
        Assert.Equal(code, client.Ask(ApiPaths.BATTLE_START_NPC, new { questId, difficulty, units }).Code);
        // A new login shows what the server has stored, not what the refusal answered.
        Assert.Equal(30, (int)LogInAgain().Player["missionEn"]!);
    }

    [Fact]
    public void StaminaRunsOutComesBackWithTimeAndIsRefilledForCrystals()
    {
        Assert.Equal(ApiInfoCode.StaminaFull, client.Ask(ApiPaths.FILL_MISSION_EN).Code);
        // Six starts at 5 points use up all 30. After 14 minutes there is still too little for a
        // start, and after 15 there is just enough, which leaves 0 again.
        for (var start = 0; start < 6; start++) Lose();
        server.Now += TimeSpan.FromMinutes(14);
        Assert.Equal(ApiInfoCode.TooLittleStamina, Start(FirstQuest).Code);
        server.Now += TimeSpan.FromMinutes(1);
        Assert.Equal(0, (int)Lose().Player["missionEn"]!);

        var filled = client.Ask(ApiPaths.FILL_MISSION_EN).Player;
        Assert.Equal((30, 250), ((int)filled["missionEn"]!, (int)filled["totalCoin"]!));

        // Loses on purpose, because a victory could raise the rank and with it the stamina.
        // Returns the answer to the start, which shows the stamina just after paying.
        Reply Lose()
        {
            var start = Start(FirstQuest);
            client.Demand(ApiPaths.BATTLE_DEFEAT_NPC, new { killDetail = "" });
            return start;
        }
    }

    [Fact]
    public void ARevivalNeedsABattleAndCrystals()
    {
        Assert.Equal(ApiInfoCode.NoBattle, client.Ask(ApiPaths.BATTLE_RELIVE).Code);
        Start(FirstQuest);
        // The crystals pay for six revivals and the seventh is refused. The battle goes on all the
        // same and can still be won.
        var codes = Enumerable.Range(0, 7).Select(_ => client.Ask(ApiPaths.BATTLE_RELIVE).Code).ToList();
        Assert.Equal([.. Enumerable.Repeat(ApiInfoCode.SUCCESS, 6), ApiInfoCode.TooFewCrystals], codes);
        Assert.Equal(ApiInfoCode.SUCCESS, Win().Code);
    }

    [Fact]
    public void TheFirstChapterOpensTheNextItsHardQuestsAndTheStagesOfTheDay()
    {
        // Stops before the boss, to show that nine victories open neither the hard quests nor the
        // stages.
        for (var quest = FirstQuest; quest < FirstBoss; quest++) Clear(quest);
        Assert.Equal(ApiInfoCode.QuestClosed, Start(FirstHard).Code);
        Assert.Equal(ApiInfoCode.QuestClosed, StartDungeon(RecordFair, 1).Code);
        Clear(FirstBoss);

        Assert.Equal(ApiInfoCode.QuestClosed, StartDungeon(FireStage, 1).Code);
        // The second grade stays closed until the first has been won, even on the right day.
        Assert.Equal(ApiInfoCode.QuestClosed, StartDungeon(WaterStage + 1, 1).Code);
        Assert.Equal(ApiInfoCode.SUCCESS, StartDungeon(WaterStage, 1).Code);
        var won = client.Ask(ApiPaths.BATTLE_VICTORY_SPECIAL);
        Assert.Equal(WaterStage, (int)won.Update["dungeonProcess"]![0]!["mDungeonQuestId"]!);
        Assert.NotEmpty(won.Answer["battleEnd"]!["updatedItems"]!.AsArray());

        // Start works out the difficulty from the number: 120101 / 10000 - 11 = 1.
        Clear(FirstHard);
        // Each difficulty has one entry, with its latest quest and the chapters open to it: 110201
        // has opened chapter 2 for normal quests only.
        var progress = Clear(110201).Update["npcBattleProcess"]!.AsArray();
        Assert.Equal(
            [(0, 110201, "1,2"), (1, FirstHard, "1")],
            progress.Select(each => ((int)each!["type"]!, (int)each["mQuestId"]!, (string)each["unlockChapters"]!)));
        Assert.Equal(ApiInfoCode.QuestClosed, Start(120201).Code);
    }

    [Fact]
    public void AHardQuestPaysDoubleAndTheNextChaptersOpenOnceTheOnesBeforeWereBegun()
    {
        const int EndOfSecondChapter = 110210, SecondHard = 120201;
        // Writes the end of the second chapter straight into the progress. The second hard chapter
        // must still stay closed until a quest of the first hard one is won.
        server.Change(client.PlayerId, player => player.Progress.Add(new QuestProgress { QuestId = EndOfSecondChapter }));
        Assert.Equal(ApiInfoCode.QuestClosed, Start(SecondHard).Code);

        var waves = Start(FirstHard).Answer["quest"]!["waves"]!.AsArray();
        // The start shows the plain amounts. They are doubled only when the victory is settled.
        var enemies = waves.SelectMany(wave => wave!["enemys"]!.AsArray()).ToList();
        var end = Win().Answer["battleEnd"]!;

        Assert.Equal(2 * enemies.Sum(enemy => (int)enemy!["dropGold"]!), (int)end["drop"]!["dropGold"]!);
        Assert.Equal(2 * enemies.Sum(enemy => (int)enemy!["killExp"]!), (int)end["unitExp"]!);
        server.Now += TimeSpan.FromHours(1);
        Assert.Equal(ApiInfoCode.SUCCESS, Start(SecondHard).Code);
    }

    [Fact]
    public void ADiscFromABoxCanBeSoldOnce()
    {
        for (var quest = FirstQuest; quest <= FirstBoss; quest++) Clear(quest);
        // Brings back stamina for the stage, as ten quests have just been played.
        server.Now += TimeSpan.FromHours(1);
        StartDungeon(RecordFair, 1);
        var won = client.Ask(ApiPaths.BATTLE_VICTORY_SPECIAL);
        var discId = (int)won.Answer["battleEnd"]!["treasureBoxs"]![0]!["dbId"]!;

        var sold = client.Ask(ApiPaths.DISK_SALE, new { discId });
        Assert.Equal(discId, (int)sold.Answer["removed"]!);
        Assert.InRange((int)sold.Player["gold"]! - (int)won.Player["gold"]!, 900, 1500);
        Assert.Equal(ApiInfoCode.DiscNotForSale, client.Ask(ApiPaths.DISK_SALE, new { discId }).Code);
    }

    [Fact]
    public void UnitsStopAtTheirLevelCap()
    {
        // One point short, so any victory would lift a unit to level 41. Only the first unit may
        // rise, as the caps of the other two hold them at 40.
        const int JustShortOfLevel41 = 35_199;
        server.Change(client.PlayerId, player =>
        {
            foreach (var unit in player.Units)
            {
                unit.Level = 40;
                unit.Experience = JustShortOfLevel41;
            }
        });
        var units = Clear(FirstQuest).Answer["battleEnd"]!["updatedUnits"]!.AsArray();
        Assert.Equal([41, 40, 40], units.Select(each => (int)each!["unit"]!["lv"]!));
    }

    /// <param name="expected">For each wave the number of its enemies, or the boss and how many a lesser one brings.</param>
    [Theory]
    [InlineData(110101, "2")]
    [InlineData(110105, "2 3 sub-boss:3")]
    [InlineData(110110, "2 3 boss")]
    [InlineData(110305, "3 4 sub-boss:4")]
    [InlineData(130102, "2 3 sub-boss:4")]
    public void WavesGrowAndEndWithTheirBoss(int questId, string expected)
    {
        // The fixed seed makes the draw the same at each run. "2 3 sub-boss:3" means two enemies,
        // then three, then a lesser boss with three.
        var waves = new QuestRehearsal(TestServer.PackedContent).Start(questId, seed: 1)!["waves"]!.AsArray();
        Assert.Equal(expected, string.Join(' ', waves.Select(wave => Describe(wave!))));

        static string Describe(JsonNode wave)
        {
            if (wave["boss"] is not null) return "boss";
            if (wave["subBosses"] is JsonArray escort) return $"sub-boss:{escort.Count}";
            return $"{wave["enemys"]!.AsArray().Count}";
        }
    }

    // Starts a quest of the story. The second digit of its number is 1 for a normal quest and 2 for a hard one.
    private Reply Start(int questId) =>
        client.Ask(ApiPaths.BATTLE_START_NPC, new { questId, difficulty = questId / 10000 - 11, units = Band });

    /// <summary>
    /// Leaves the code to the caller, since many of these starts are meant to be refused.
    /// </summary>
    private Reply StartDungeon(int questId, int dungeonType) =>
        client.Ask(ApiPaths.BATTLE_START_SPECIAL, new { questId, dungeonType, units = Band });

    /// <summary>
    /// Reports for whichever battle is running, and gets NoBattle if there is none.
    /// </summary>
    private Reply Win() => client.Ask(ApiPaths.BATTLE_VICTORY_NPC);

    // Wins a quest after a rest that brings the stamina back.
    private Reply Clear(int questId)
    {
        // More than the 15 minutes that bring back the price of a start. Ten quests move the clock
        // by 200 minutes, which matters to tests that depend on the weekday.
        server.Now += TimeSpan.FromMinutes(20);
        Assert.Equal(ApiInfoCode.SUCCESS, Start(questId).Code);
        return Win();
    }

    private Reply LogInAgain()
    {
        // Both must be read before the client is replaced, as the new one knows neither.
        var id = client.PlayerId;
        var code = client.AccountCode;
        client = new BareClient(server);
        return client.LogIn(id, code);
    }
}
