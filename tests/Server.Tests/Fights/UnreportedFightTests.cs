/*
 * Checks who bears the price of a fight that ends without a report. The price comes back when the
 * server restarts, the machine sleeps for long or the line is lost, but not when the player closes
 * the game or logs in again while the fight is open. Begin starts a fight as Sora, Win tries to
 * claim it, and EnergyFor shows whether its price was returned. The reply to the next login tells
 * the outcome in lastFight.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Server.Tests;

public sealed class UnreportedFightTests : GuildTest
{
    /// <summary>
    /// The id of the raid boss, empty until Begin first needs one. Win sends it too, so a raid must
    /// have begun before it can be won.
    /// </summary>
    private string boss = "";

    /// <summary>
    /// The numbers count: they are cast to EnergyKind and compared with the type in lastFight.
    /// </summary>
    public enum Fight { Quest, Arena, Raid }

    public static TheoryData<Fight> Fights => [.. Enum.GetValues<Fight>()];

    [Theory]
    [MemberData(nameof(Fights))]
    public void A_fight_that_the_server_tears_off_gives_its_price_back_once_and_cannot_be_won(Fight fight)
    {
        var before = EnergyFor(fight);
        Begin(fight);
        Assert.True(EnergyFor(fight) < before);

        // The second round begins no new fight. The restart and login repeat the news of the same
        // one, but must not add its price again.
        for (var times = 0; times < 2; times++)
        {
            Server.Restart();
            var told = LogInAgain().Answer["lastFight"]!;
            Assert.Equal(((int)fight, 1), ((int)told["type"]!, (int)told["isCalledOff"]!));
            Assert.Equal((before, ApiInfoCode.NoBattle), (EnergyFor(fight), Win(fight)));
        }
    }

    [Theory]
    [MemberData(nameof(Fights))]
    public void Who_closes_the_game_has_lost_the_fight_also_when_the_server_ends_with_it(Fight fight)
    {
        for (var restarts = 0; restarts < 2; restarts++)
        {
            Begin(fight);
            var after = EnergyFor(fight);
            // The client closes before the server restarts. In the other order it would be the
            // server that tore the fight off, and the price would come back.
            Sora.Dispose();
            if (restarts > 0) Server.Restart();
            Assert.Equal(0, (int)LogInAgain().Answer["lastFight"]!["isCalledOff"]!);
            // The price is measured anew in each round, since that of the round before stays lost.
            Assert.Equal((after, ApiInfoCode.NoBattle), (EnergyFor(fight), Win(fight)));
        }
    }

    [Theory]
    [MemberData(nameof(Fights))]
    public void A_fight_that_the_machine_sleeps_away_gives_its_price_back_but_a_nap_excuses_nobody(Fight fight)
    {
        // Two minutes of sleep excuse nobody and 21 do; the limit lies somewhere between and isn't
        // pinned down here. The energy in lastFight is what came back, so it is 0 after the nap.
        // The fight can't be won in either case.
        foreach (var (minutes, isCalledOff) in ((int, bool)[])[(2, false), (21, true)])
        {
            Begin(fight);
            Server.Sleep(TimeSpan.FromMinutes(minutes));
            Assert.Equal(isCalledOff, (int)LogInAgain().Answer["lastFight"]!["energy"]! > 0);
            Assert.Equal(ApiInfoCode.NoBattle, Win(fight));
        }
    }

    [Fact]
    public void Who_leaves_a_fight_of_the_tutorial_has_lost_nothing_and_is_told_nothing()
    {
        Change(player => player.Set(new TutorialProgress()));
        // Reach works on the progress that the line before has set, so the order matters.
        Change(player => player.State<TutorialProgress>().Reach(TutorialSteps.Beginning, Now));
        var before = EnergyFor(Fight.Quest);
        Begin(Fight.Quest);
        Assert.Null(LogInAgain().Answer["lastFight"]);
        Assert.Equal((before, ApiInfoCode.NoBattle), (EnergyFor(Fight.Quest), Win(Fight.Quest)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_game_that_goes_on_over_a_new_line_can_still_report_its_fight(bool restarts)
    {
        Begin(Fight.Quest);
        if (restarts) Server.Restart();
        Sora.Dispose();
        // The old Mark and isResumed show that the same game goes on, so its fight stays open,
        // even over a restart.
        using var resumed = new BareClient(Server) { Mark = Sora.Mark };
        resumed.LogIn(Sora.PlayerId, Sora.AccountCode, isResumed: true);
        Assert.Equal(ApiInfoCode.SUCCESS, resumed.Ask(ApiPaths.BATTLE_VICTORY_NPC).Code);
    }

    /// <summary>Where something lies between the two ends, only the client may notice that.</summary>
    [Fact]
    public void A_lost_line_that_still_looks_open_is_no_second_device_and_costs_no_fight()
    {
        var before = EnergyFor(Fight.Quest);
        Begin(Fight.Quest);
        using var afresh = new BareClient(Server);
        // The server still sees Sora's line as open. With hasLostLine the client says otherwise,
        // so the server closes that line and calls the fight off with its price returned.
        var told = afresh.LogIn(Sora.PlayerId, Sora.AccountCode, hasLostLine: true).Answer["lastFight"];
        Assert.Equal((1, before, false), ((int)told!["isCalledOff"]!, EnergyFor(Fight.Quest), Sora.IsOpen));
    }

    [Fact]
    public void A_login_on_a_second_device_leaves_the_fight_on_the_first_alone()
    {
        Begin(Fight.Quest);
        var after = EnergyFor(Fight.Quest);
        using var second = new BareClient(Server);
        // Without hasLostLine, the open line counts as another device in use, and Sora can still
        // win the fight there.
        second.LogIn(Sora.PlayerId, Sora.AccountCode);
        Assert.Equal((after, ApiInfoCode.SUCCESS), (EnergyFor(Fight.Quest), Win(Fight.Quest)));
    }

    [Theory]
    [InlineData(true, 70, 200)]
    [InlineData(false, 0, 170)]
    public void Revivals_the_friend_and_the_treasures_come_back_only_from_a_fight_that_was_torn_off(
        bool isTornOff, int free, int paid)
    {
        Server.Do(() => Server.Get<Friendships>().Befriend(Sora.PlayerId, Umi.PlayerId));
        // The two revivals take 100 crystals together, free ones first: 70 + 30 leaves 0 free and
        // 170 paid, unless the fight is torn off.
        Change(player => (player.FreeCrystals, player.PaidCrystals, player.Stamina) = (70, 200, new Energy(900, Now)));
        var shown = TreasureOf(Begin(Fight.Quest, Umi.PlayerId));
        Sora.Demand(ApiPaths.BATTLE_RELIVE);
        Sora.Demand(ApiPaths.BATTLE_RELIVE);

        // Without the restart, the login alone gives the open fight up, and nothing comes back.
        if (isTornOff) Server.Restart();
        LogInAgain();

        Assert.Equal((free, paid), Read(player => (player.FreeCrystals, player.PaidCrystals)));
        Assert.Equal(isTornOff, Server.Do(() => Server.Get<Friendships>().BondOf(Sora.PlayerId, Umi.PlayerId)!.MayBorrow(Now)));
        // Each start replaces the open quest before it. That isn't a tear-off, so the treasures
        // must not stay the same over all twelve.
        var next = Enumerable.Range(0, 12).Select(_ => TreasureOf(Begin(Fight.Quest))).ToList();
        if (isTornOff) Assert.Equal(shown, next[0]);
        Assert.True(next.Distinct().Count() > 1, next[0]);
    }

    [Fact]
    public void Each_quest_keeps_its_treasures_while_others_are_torn_off_too()
    {
        Change(player => player.Progress.Add(new QuestProgress { QuestId = 110104 }));
        Change(player => player.Stamina = new Energy(900, Now));
        int[] quests = [110101, 110102, 110103, 110104];
        // ToList completes all four tear-offs before any quest is started again; otherwise the
        // comparison below would run both passes interleaved.
        var shown = quests.Select(quest =>
        {
            var treasure = TreasureOf(Start(quest));
            Server.Restart();
            LogInAgain();
            return treasure;
        }).ToList();

        Assert.Equal(shown, quests.Select(quest => TreasureOf(Start(quest))));
    }

    private Reply Start(int questId, int? friendId = null) => Sora.Demand(
        ApiPaths.BATTLE_START_NPC, new { questId, difficulty = 0, units = $"{Read(player => player.MainUnitId)}", friendId });

    /// <summary>
    /// Joins the treasure boxes in the order of the waves, so equal texts mean the same treasures
    /// in the same waves.
    /// </summary>
    private static string TreasureOf(Reply start) =>
        string.Join(' ', start.Answer["quest"]!["waves"]!.AsArray().Select(wave => $"{wave!["treasureBox"]}"));

    private Reply Begin(Fight fight, int? friendId = null)
    {
        // The boss is looked up once and kept for further raids in the same test.
        if (fight == Fight.Raid && boss == "") boss = Server.Do(() => $"{Server.Get<Raids>().Find(Sora.PlayerId).Id}");
        return fight switch
        {
            Fight.Quest => Start(110101, friendId),
            Fight.Arena => Sora.Demand(ApiPaths.ARENA_START_BATTLE, new { playerMsg = "{}" }),
            _ => Sora.Demand(ApiPaths.RaidEventFight, new { foundRecordId = boss }),
        };
    }

    private string Win(Fight fight) => (fight switch
    {
        Fight.Quest => Sora.Ask(ApiPaths.BATTLE_VICTORY_NPC),
        Fight.Arena => Sora.Ask(ApiPaths.ARENA_BATTLE_END, new { battleResult = 1, fitSkillNum = 0 }),
        _ => Sora.Ask(ApiPaths.RaidVictory, new { foundRecordId = boss, damageAmount = 1 }),
    }).Code;

    /// <summary>
    /// Relies on Fight and EnergyKind having the same numbers.
    /// </summary>
    private int EnergyFor(Fight fight) => Read(player => Server.Get<Energies>().PointsOf(player, (EnergyKind)fight));
}
