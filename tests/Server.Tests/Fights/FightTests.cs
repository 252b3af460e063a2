/*
 * Plays quests, arena fights and raids against a test server and compares the player's energy,
 * crystals, borrowed friend and treasures before and after. Begin starts a fight, a login or the
 * next start settles one that is still open, and Report sends a result. A report means the fight
 * whose number the client holds in its Fight property, so some tests save that number and put it
 * back before they report. The numeric values of the Fight enum tie together the kind of fight,
 * the EnergyKind that it costs and the type in the login's lastFight.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Server.Tests;

/// <summary>What a fight costs when it ends in a way of its own: torn off, reported late, or left open.</summary>
public sealed class FightTests : GuildTest
{
    // The id of the raid boss that the player has found, or an empty text before that.
    private string boss = "";

    /// <summary>The kinds of fights, in the order of the energies that they cost.</summary>
    public enum Fight { Quest, Arena, Raid }

    /// <summary>
    /// How the first game stops before the next login: OfGame closes its client, OfServer restarts
    /// the server, and OfNothing does neither, so that the old connection stays open.
    /// </summary>
    public enum End { OfGame, OfServer, OfNothing }

    public static TheoryData<Fight> Fights => [.. Enum.GetValues<Fight>()];

    /// <summary>
    /// Crosses three fights, three ends and both places of the next login, which makes 3 × 3 × 2 =
    /// 18 cases.
    /// </summary>
    public static IEnumerable<object[]> TornOff =>
        from fight in Enum.GetValues<Fight>()
        from end in Enum.GetValues<End>()
        from isElsewhere in (bool[])[false, true]
        select (object[])[fight, end, isElsewhere];

    /// <summary>
    /// This holds however the fight was torn off, and whether the account is next played here or elsewhere. The former game's
    /// line may look open for long.
    /// </summary>
    [Theory]
    [MemberData(nameof(TornOff))]
    public void AFightThatNobodyHasDecidedGivesItsPriceBackOnceAndCannotBeWon(Fight fight, End end, bool isElsewhere)
    {
        var before = EnergyFor(fight);
        var first = Sora;
        Begin(fight);
        Assert.True(EnergyFor(fight) < before);

        if (end == End.OfGame) first.Dispose();
        if (end == End.OfServer) Server.Restart();
        using var next = LogIn(isElsewhere, out var login);

        var lastFight = login.Update["lastFight"]!;
        Assert.Equal(((int)fight, 1), ((int)lastFight["type"]!, (int)lastFight["isCalledOff"]!));
        // The tuple is evaluated from left to right, so the energy is read before the report is
        // sent. The report carries the number of the torn-off fight, which LogIn has copied, and
        // is refused all the same.
        Assert.Equal((before, ApiInfoCode.NoBattle), (EnergyFor(fight), Report(fight, next)));
        // Another login must not pay the price back a second time.
        LogInAgain();
        Assert.Equal(before, EnergyFor(fight));
    }

    [Theory]
    [MemberData(nameof(Fights))]
    public void TheNextStartGivesBackWhatIsOpenAndNoReportCanMeanTheWrongOne(Fight fight)
    {
        var before = EnergyFor(fight);
        Begin(fight);
        var after = EnergyFor(fight);
        var former = Sora.Fight;
        Start(110101);
        var present = Sora.Fight;

        // With the former number, even a quest report is refused while a quest is open: the number
        // decides which fight is meant, not the kind.
        Sora.Fight = former;
        Assert.Equal([ApiInfoCode.NoBattle, ApiInfoCode.NoBattle], new[] { Report(fight, Sora), Report(Fight.Quest, Sora) });
        Sora.Fight = present;
        Assert.Equal(ApiInfoCode.SUCCESS, Report(Fight.Quest, Sora, isWin: false));

        // The first fight's price has come back, but the quest that was lost after it has its own.
        Assert.Equal(fight == Fight.Quest ? after : before, EnergyFor(fight));
        // The quest was reported, so the login tells of the first fight, which the second start
        // has called off.
        Assert.Equal((int)fight, (int)LogInAgain().Update["lastFight"]!["type"]!);
    }

    [Theory]
    [MemberData(nameof(Fights))]
    public void WhatThePlayerHasDecidedCountsOnceAlsoAfterTheNextLogin(Fight fight)
    {
        // Both results run on the same player, so the second round also shows that the first has
        // left nothing open.
        foreach (var isWin in (bool[])[false, true])
        {
            Begin(fight);
            var after = EnergyFor(fight);
            var number = Sora.Fight;
            Server.Restart();
            // Naming the decided fight at the login keeps it from being called off: its price
            // stays paid and its result is still awaited.
            LogInAgain(fight: number);
            Sora.Fight = number;
            Assert.Equal(after, EnergyFor(fight));
            Assert.Equal(ApiInfoCode.SUCCESS, Report(fight, Sora, isWin));
            Assert.Equal(ApiInfoCode.NoBattle, Report(fight, Sora, isWin));
            // Once the result is taken, no EndedFight may remain with the player, or the fight
            // could count again.
            Assert.False(Read(player => player.Find<EndedFight>() is not null));
        }
    }

    /// <summary>
    /// On a nearly full disk the server may refuse a result, and then have room for the start of the next fight.
    /// </summary>
    [Theory]
    [MemberData(nameof(Fights))]
    public void TheNextFightWaitsForAResultThatCouldNotBeTakenYet(Fight fight)
    {
        Begin(fight);
        var after = EnergyFor(fight);
        var decided = Sora.Fight;
        // The fight field says that the client still holds a result for that number. The start is
        // refused until the result has arrived, and then the very same request succeeds.
        var next = new { questId = 110101, difficulty = 0, units = $"{Read(player => player.MainUnitId)}", fight = decided };
        Assert.Equal(ApiInfoCode.ResultMissing, Sora.Ask(ApiPaths.BATTLE_START_NPC, next).Code);
        // The refused start has neither given the first price back nor taken a second one.
        Assert.Equal((after, ApiInfoCode.SUCCESS), (EnergyFor(fight), Report(fight, Sora)));
        Assert.Equal(ApiInfoCode.SUCCESS, Sora.Ask(ApiPaths.BATTLE_START_NPC, next).Code);
    }

    [Fact]
    public void WhoLeavesAFightOfTheTutorialHasLostNothingAndIsToldNothing()
    {
        Change(player => player.Set(new TutorialProgress()));
        Change(player => player.State<TutorialProgress>().Reach(TutorialSteps.Beginning, Now));
        var before = EnergyFor(Fight.Quest);
        Begin(Fight.Quest);
        Assert.Null(LogInAgain().Update["lastFight"]);
        Assert.Equal(before, EnergyFor(Fight.Quest));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AGameThatGoesOnOverANewLineCanStillReportItsFight(bool restarts)
    {
        Begin(Fight.Quest);
        if (restarts) Server.Restart();
        Sora.Dispose();
        // The resumed client needs the old Mark and fight number; together with isResumed, they
        // let the login continue the game instead of calling its fight off.
        using var resumed = new BareClient(Server) { Mark = Sora.Mark, Fight = Sora.Fight };
        resumed.LogIn(Sora.PlayerId, Sora.AccountCode, isResumed: true);
        Assert.Equal(ApiInfoCode.SUCCESS, Report(Fight.Quest, resumed));
    }

    [Theory]
    [InlineData(-2)]
    [InlineData(-30 * 365 * 24)]
    public void AFightIsStillTheSameAfterTheClockWasSet(int hours)
    {
        Begin(Fight.Quest);
        // The clock is moved during a fight, first back and then, by subtracting the negative
        // hours, forward again. The larger case is 262,800 hours, or 30 years of 365 days.
        Server.Now += TimeSpan.FromHours(hours);
        Assert.Equal(ApiInfoCode.SUCCESS, Report(Fight.Quest, Sora));
        Begin(Fight.Quest);
        Server.Now -= TimeSpan.FromHours(hours);
        Assert.Equal(ApiInfoCode.SUCCESS, Report(Fight.Quest, Sora));
    }

    [Fact]
    public void AFightThatAnEarlierGameHasLeftInTheStoreGivesItsPriceBack()
    {
        var before = EnergyFor(Fight.Quest);
        Begin(Fight.Quest);
        // Without PaidFights the player has an open fight but no note of its price, and the login
        // must still give the full price back.
        Change(player => player.Set<PaidFights>(null));
        Assert.Equal(1, (int)LogInAgain().Update["lastFight"]!["isCalledOff"]!);
        Assert.Equal(before, EnergyFor(Fight.Quest));
    }

    [Fact]
    public void AResultFromAStoreThatWasLostMeansNoFightOfTheNewOne()
    {
        Begin(Fight.Quest);
        Report(Fight.Quest, Sora);
        var former = Sora.PlayerId;
        var number = Sora.Fight;
        Server.Damage(StoreHarm.Lost);
        Server.Start();
        Server.Now += TimeSpan.FromHours(1);
        using var next = Join("ソラ");
        // The new store hands out the same player id again, so only the fight number can tell the
        // old result from the new player's open quest.
        Assert.Equal(former, next.PlayerId);
        var unit = Server.Read(next.PlayerId, player => player.MainUnitId);
        next.Demand(ApiPaths.BATTLE_START_NPC, new { questId = 110101, difficulty = 0, units = $"{unit}" });

        next.Fight = number;
        Assert.Equal(ApiInfoCode.NoBattle, Report(Fight.Quest, next));
    }

    [Theory]
    [InlineData(true, 70, 200)]
    [InlineData(false, 0, 170)]
    public void RevivalsTheFriendAndTheTreasuresComeBackOnlyFromAFightThatWasTornOff(
        bool isTornOff, int free, int paid)
    {
        Server.Do(() => Server.Get<Friendships>().Befriend(Sora.PlayerId, Umi.PlayerId));
        Change(player =>
        {
            // Two revivals cost 100 crystals together and use up the free ones first: 70 free and
            // 30 of the 200 paid leave 0 and 170. A torn-off fight restores 70 and 200.
            player.FreeCrystals = 70;
            player.PaidCrystals = 200;
            player.Stamina = new Energy(900, Now);
        });
        var shown = TreasureOf(Begin(Fight.Quest, Umi.PlayerId));
        Sora.Demand(ApiPaths.BATTLE_RELIVE);
        Sora.Demand(ApiPaths.BATTLE_RELIVE);

        // Without this report the login finds the fight open and calls it off; that is the only
        // difference between the two cases.
        if (!isTornOff) Report(Fight.Quest, Sora, isWin: false);
        LogInAgain();

        Assert.Equal((free, paid), Read(player => (player.FreeCrystals, player.PaidCrystals)));
        Assert.Equal(isTornOff, Server.Do(() => Server.Get<Friendships>().BondOf(Sora.PlayerId, Umi.PlayerId)!.MayBorrow(Now)));
        // Each of these quests is reported as lost, because a torn-off one would show its
        // treasures again. ToList plays all twelve at once, so that the checks below don't start
        // them anew.
        var next = Enumerable.Range(0, 12).Select(_ =>
        {
            var treasure = TreasureOf(Begin(Fight.Quest));
            Report(Fight.Quest, Sora, isWin: false);
            return treasure;
        }).ToList();
        if (isTornOff) Assert.Equal(shown, next[0]);
        Assert.True(next.Distinct().Count() > 1, next[0]);
    }

    [Fact]
    public void EachQuestKeepsItsTreasuresWhileOthersAreTornOffToo()
    {
        Change(player => player.Progress.Add(new QuestProgress { QuestId = 110104 }));
        Change(player => player.Stamina = new Energy(900, Now));
        int[] quests = [110101, 110102, 110103, 110104];
        // ToList finishes the first pass, with all four quests torn off, before the second begins.
        // A lazy query would mix the two passes during the comparison.
        var shown = quests.Select(quest =>
        {
            var treasure = TreasureOf(Start(quest));
            Server.Restart();
            LogInAgain();
            return treasure;
        }).ToList();

        Assert.Equal(shown, quests.Select(quest => TreasureOf(Start(quest))));
    }

    // Logs in as the same player in another game, while the earlier one's line may still be open.
    // isElsewhere: Whether the game runs in another profile, which has an account code of its own.
    private BareClient LogIn(bool isElsewhere, out Reply login)
    {
        // A code issued anew stands for another profile, while Sora's own code stands for the same
        // one.
        var code = isElsewhere ? Server.Read(Sora.PlayerId, player => player.Account.IssueCode()) : Sora.AccountCode;
        var client = new BareClient(Server) { Fight = Sora.Fight };
        login = client.LogIn(Sora.PlayerId, code);
        return client;
    }

    private Reply Start(int questId, int? friendId = null) => Sora.Demand(
        ApiPaths.BATTLE_START_NPC, new { questId, difficulty = 0, units = $"{Read(player => player.MainUnitId)}", friendId });

    // What a quest's enemies will leave, as the reply to its start says.
    private static string TreasureOf(Reply start) =>
        string.Join(' ', start.Answer["quest"]!["waves"]!.AsArray().Select(wave => $"{wave!["treasureBox"]}"));

    private Reply Begin(Fight fight, int? friendId = null)
    {
        // The boss is discovered at the first raid and kept, so that later raids of the same test
        // fight the same one.
        if (fight == Fight.Raid && boss == "") boss = Server.Do(() => $"{Server.Get<Raids>().Discover(Sora.PlayerId).Id}");
        return fight switch
        {
            Fight.Quest => Start(110101, friendId),
            Fight.Arena => Sora.Demand(ApiPaths.ARENA_START_BATTLE, new { playerMsg = "{}" }),
            _ => Sora.Demand(ApiPaths.RaidEventFight, new { foundRecordId = boss }),
        };
    }

    // Reports how the client's fight has ended.
    // Returns the code with which the server answers.
    private static string Report(Fight fight, BareClient client, bool isWin = true)
    {
        // Only a quest has a path for each result. The arena sends 1 for a win and 2 for a defeat,
        // and a raid ignores isWin and reports one point of damage.
        var questPath = isWin ? ApiPaths.BATTLE_VICTORY_NPC : ApiPaths.BATTLE_DEFEAT_NPC;
        var reply = fight switch
        {
            Fight.Quest => client.Ask(questPath, new { killDetail = "", fitSkillNum = 0 }),
            Fight.Arena => client.Ask(ApiPaths.ARENA_BATTLE_END, new { battleResult = isWin ? 1 : 2, fitSkillNum = 0 }),
            _ => client.Ask(ApiPaths.RaidVictory, new { damageAmount = 1 }),
        };
        return reply.Code;
    }

    /// <summary>
    /// The cast works only while Fight and EnergyKind number their members alike.
    /// </summary>
    private int EnergyFor(Fight fight) => Read(player => Server.Get<Energies>().PointsOf(player, (EnergyKind)fight));
}
