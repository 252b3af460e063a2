/*
 * Ends fights while their reports fail and checks that the server still counts each one once.
 * FailingReports picks the cases, SpoilReports sets the mishaps, BringAbout ends the fight and
 * GoOn acts as the player afterwards. A second Journey on the same installation then plays the
 * next start of the program, where results not yet told can still arrive. Server and profile
 * folder therefore have to outlive the first Journey.
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

// Fights whose result cannot be reported at once.
public sealed partial class FightFateJourneys
{
    private const int ReportsInShort = 8;

    /// <summary>
    /// The theory both spoils these paths and waits for a request to one of them, so a kind of
    /// fight it plays must have its paths here. The team match is handled by its own test.
    /// </summary>
    private static readonly string[] Reports =
    [
        ApiPaths.BATTLE_VICTORY_NPC, ApiPaths.BATTLE_DEFEAT_NPC, ApiPaths.BATTLE_VICTORY_SPECIAL, ApiPaths.BATTLE_DEFEAT_SPECIAL,
        ApiPaths.ARENA_BATTLE_END, ApiPaths.RaidVictory, ApiPaths.RaidDefeat,
    ];

    public enum Stage { Quest, Festival, Arena, Raid }

    public enum Ending { Won, Lost, OutOfTime, GivenUp }

    /// <summary>What happens to the first report. A full disk has no room for any report, but for all other requests.</summary>
    public enum Trouble { Refused, Lost, Late, DiskFull }

    /// <summary>What the player does after the fight.</summary>
    public enum Next { Home, NextFight, Close, Kill }

    public static IEnumerable<object[]> FailingReports
    {
        get
        {
            var all = (
                from stage in Enum.GetValues<Stage>()
                from ending in Enum.GetValues<Ending>()
                where ending != Ending.OutOfTime || stage is Stage.Arena or Stage.Raid
                from trouble in Enum.GetValues<Trouble>()
                from next in Enum.GetValues<Next>()
                select (object[])[stage, ending, trouble, next]).ToArray();
            // The fixed seed gives the same order in each run, so a short run repeats the same
            // eight cases and a failure can be played again.
            new Random(1).Shuffle(all);
            return all.Take(LongRun.IsOn ? all.Length : ReportsInShort);
        }
    }

    [Theory]
    [MemberData(nameof(FailingReports))]
    public void AResultCountsWholeAndOnceWheneverItIsTold(Stage stage, Ending ending, Trouble trouble, Next next)
    {
        using var installation = new Installation();
        var player = 0;
        var expected = (Energy: 0, Counted: 0);
        using (Host.Interlude())
        {
            using var game = new Journey(installation.Server, installation.ProfileFolder);
            game.Host.OrdinaryFrame = 1.0 / 15;
            game.StartAt(stage switch
            {
                Stage.Quest => "quest-prepare",
                Stage.Festival => "quest-prepare-festival",
                Stage.Arena => "arena-empty",
                _ => "raid-standby",
            });
            player = game.Account.PlayerId;
            var before = State();
            game.Tap(stage == Stage.Arena ? "StartBtn" : "StartBattleBtn");
            game.WaitForControls();

            // A quest counts only if it is won, an arena or raid fight in any case.
            var counts = ending == Ending.Won || stage is Stage.Arena or Stage.Raid;
            // Energy is read after the start, which has already taken its cost; the report may
            // neither charge again nor give back. The count is taken from before the fight.
            expected = (State().Energy, before.Counted + (counts ? 1 : 0));

            // A mishap befalls one request, but a full disk stays full.
            var isFull = trouble == Trouble.DiskFull;
            // The names in Trouble must also exist in Mishap, or the parse throws.
            SpoilReports(game, Enum.Parse<Mishap>($"{trouble}"));
            // Puts the mishap back before it can run out. isFull is read anew each frame, so
            // makeRoom must reset it as well as clear the mishaps, which would otherwise return a
            // frame later.
            game.EveryFrame(() =>
            {
                if (isFull) SpoilReports(game, Mishap.DiskFull);
            });
            BringAbout(game, ending);
            // The fight is over before its report goes out. Going on only after the request, and
            // half a second more, makes sure that the report has met its trouble.
            game.WaitUntil(() => game.Line.Requests.Exists(request => Reports.Contains(request.Path)));
            game.Wait(0.5);
            GoOn(game, next, makeRoom: () =>
            {
                isFull = false;
                game.Line.Mishaps.Clear();
            });
        }

        using var aside = Host.Interlude();
        // Starts again from the same profile, which is all that the first run can hand on.
        using var again = new Journey(installation.Server, installation.ProfileFolder);
        var isTold = ComeHome(again);
        // This also holds after a next fight, so a quest torn off at the end must leave neither a
        // cost nor a count.
        Assert.Equal(expected, State());

        // The next fight was still open when the program ended, and was torn off.
        Assert.Equal(next == Next.NextFight, isTold);

        (int Energy, int Counted) State() => installation.Server.Read(player, them => stage switch
        {
            Stage.Arena => (PointsOf(them, EnergyKind.Arena), ArenaFightsOf(them)),
            Stage.Raid => (PointsOf(them, EnergyKind.Raid), Merits.Total(them, Merit.RaidFought)),
            _ => (PointsOf(them, EnergyKind.Stamina), Merits.Total(them, Merit.QuestWon)),
        });

        int PointsOf(Player them, EnergyKind kind) => installation.Server.Get<Energies>().PointsOf(them, kind);

        static int ArenaFightsOf(Player them)
        {
            var week = them.State<ArenaWeekRecord>();
            return week.Wins + week.Defeats;
        }
    }

    [Fact]
    public void AResultOnWhichTheServerFailsEachTimeDoesNotBarTheNextFight() => Journey.Play(game =>
    {
        game.StartAt("quest-prepare");
        game.Tap("StartBattleBtn");
        game.WaitForControls();
        // Renewed each frame, so that sending the result again fails too.
        game.EveryFrame(() => game.Line.Mishaps[ApiPaths.BATTLE_VICTORY_NPC] = Mishap.Refused);
        BringAbout(game, Ending.Won);
        game.WaitUntil(() => game.Line.Requests.Exists(request => request.Path == ApiPaths.BATTLE_VICTORY_NPC));
        game.Wait(0.5);

        // Nothing is put right when the game asks about the missing result, yet the fight must
        // start. GoOn's final wait for the controls is the check.
        GoOn(game, Next.NextFight, makeRoom: () => { });
    });

    [Fact]
    public void AVictoryStillCountsAfterAMatchWhoseResultFindsNoRoomEither()
    {
        using var installation = new Installation();
        var player = 0;
        using (Host.Interlude())
        {
            using var game = new Journey(installation.Server, installation.ProfileFolder);
            game.Host.OrdinaryFrame = 1.0 / 15;
            game.StartInGuild();
            player = game.Account.PlayerId;
            game.StartQuest("5-4");
            // Neither result finds room for as long as this run lasts, so the later one must not
            // push out the earlier.
            game.EveryFrame(() =>
            {
                game.Line.Mishaps[ApiPaths.BATTLE_VICTORY_NPC] = Mishap.DiskFull;
                game.Line.Mishaps[ApiPaths.PVP_BATTLE_END] = Mishap.DiskFull;
            });
            BringAbout(game, Ending.Won);
            GoOn(game, Next.Home, makeRoom: () => { });
            new Tour.Visit(game, Itinerary.Named("pvp-pair")).ComeFromHome();
            game.GetReady();
            game.PlayAlong();
            game.WaitUntil(() => game.Line.Requests.Exists(request => request.Path == ApiPaths.PVP_BATTLE_END), seconds: 110);
        }

        using var aside = Host.Interlude();
        using var again = new Journey(installation.Server, installation.ProfileFolder);
        Assert.False(ComeHome(again));
        // Both are counted after the second start: one quest won and one team match fought.
        Assert.Equal((1, 1), installation.Server.Read(player, them =>
            (Merits.Total(them, Merit.QuestWon), Merits.Total(them, Merit.TeamMatchFought))));
    }

    // Lets the next report of each kind of fight meet this mishap.
    private static void SpoilReports(Journey game, Mishap mishap)
    {
        foreach (var path in Reports) game.Line.Mishaps[path] = mishap;
    }

    /// <summary>
    /// Brings the fight to the wanted ending, but doesn't wait for its report, which is left to the
    /// caller.
    /// </summary>
    private static void BringAbout(Journey game, Ending ending)
    {
        var battle = BattleManage.GetInstance()!;
        battle.UnitAddHP(battle.battleContext.enemyTroops[0], -100);
        switch (ending)
        {
            case Ending.Won:
                game.RoutUntil(() => battle.IsResultAnnounced);
                break;
            case Ending.Lost:
                game.FellTheHeroes();
                game.WaitUntil(() => battle.IsResultAnnounced);
                // Arena and raid defeats are final here, whereas a quest needs the player to quit
                // and confirm before it is lost.
                if (battle is ArenaBattleManage or RaidBattleManage) break;
                game.Tap("quitBtn");
                game.Answer("fangqifuhuoqueren");
                break;
            case Ending.OutOfTime:
                // Calls the timer's event instead of waiting the time out. For a quest the cast
                // below would throw, which is why FailingReports leaves that pair out.
                if (battle is ArenaBattleManage arena) arena.TimerOutEvent();
                else ((RaidBattleManage)battle).TimerOutEvent();
                break;
            case Ending.GivenUp:
                game.Tap("SetBtn");
                game.Tap("retireBtn");
                game.Tap("MessageBox/enterBtn");
                break;
        }
    }

    /// <summary>
    /// Closing gives the game up to three seconds to stop by itself. Kill does nothing here, so the
    /// run ends when the caller disposes of the Journey. The other two go home, and makeRoom is
    /// called only if the next fight is held up by a missing result.
    /// </summary>
    private static void GoOn(Journey game, Next next, Action makeRoom)
    {
        if (next == Next.Close)
        {
            game.Host.CloseWindow();
            game.WaitUntil(() => !game.Host.IsPlaying, seconds: 3);
        }

        if (next is Next.Close or Next.Kill) return;
        while (SceneConstant.sceneController is { sceneConstant: SceneEnum.Battle })
        {
            if (game.CanTap("okBtn")) game.Tap("okBtn");
            else game.PressBack();
            game.Wait(0.5);
        }

        game.Wait(2);
        // Home alone is not enough, as a message box may still lie over it and take the next tap.
        while (game.Find<MyPage>() == null || !MessageBoxManage.IsIdle)
        {
            game.PressBack();
            game.Wait(1);
        }

        game.Wait(2);
        if (next == Next.Home) return;
        new Tour.Visit(game, Itinerary.Named("quest-prepare")).ComeFromHome();
        game.Tap("StartBattleBtn");
        game.Wait(1);
        // The first tap started no fight if this question came, so after the answer the button is
        // tapped again.
        if (game.IsAsked(ApiInfoCode.ResultMissing))
        {
            makeRoom();
            game.Tap("MessageBox/enterBtn");
            game.Tap("StartBattleBtn");
        }

        game.WaitForControls();
    }
}
