using Yorunami.Server;

namespace Yorunami.Play.Tests;

// A fight is over, and its result can't be told at once.
public sealed partial class FightFateJourneys
{
    private const int ReportsInShort = 8;

    private static readonly string[] Reports =
    [
        ApiPaths.BATTLE_VICTORY_NPC, ApiPaths.BATTLE_DEFEAT_NPC, ApiPaths.BATTLE_VICTORY_SPECIAL, ApiPaths.BATTLE_DEFEAT_SPECIAL,
        ApiPaths.ARENA_BATTLE_END, ApiPaths.RaidVictory, ApiPaths.RaidDefeat,
    ];

    public enum Stage { Quest, Festival, Arena, Raid }

    public enum Ending { Won, Lost, OutOfTime, GivenUp }

    /// <summary>On a nearly full disk there is never room for a result, but for whatever else is asked.</summary>
    public enum Trouble { Refused, Lost, Late, DiskFull }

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
            new Random(1).Shuffle(all);
            return all.Take(LongRun.IsOn ? all.Length : ReportsInShort);
        }
    }

    [Theory]
    [MemberData(nameof(FailingReports))]
    public void AResultCountsWholeAndOnceWheneverItIsTold(Stage stage, Ending ending, Trouble trouble, Next next)
    {
        using var installation = new Installation();
        var (player, expected) = (0, (Energy: 0, Counted: 0));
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
            expected = (State().Energy, before.Counted + (ending == Ending.Won || stage >= Stage.Arena ? 1 : 0));
            var isFull = trouble == Trouble.DiskFull;
            foreach (var path in Reports) game.Line.Mishaps[path] = Enum.Parse<Mishap>($"{trouble}");
            game.EveryFrame(() => Array.ForEach(isFull ? Reports : [], path => game.Line.Mishaps[path] = Mishap.DiskFull));
            BringAbout(game, ending);
            game.WaitUntil(() => game.Line.Requests.Exists(request => Reports.Contains(request.Path)));
            game.Wait(0.5);
            GoOn(game, next, makeRoom: () =>
            {
                isFull = false;
                game.Line.Mishaps.Clear();
            });
        }

        using var aside = Host.Interlude();
        using var again = new Journey(installation.Server, installation.ProfileFolder);
        var isTold = ComeHome(again);
        Assert.Equal((expected, next == Next.NextFight), (State(), isTold));

        (int Energy, int Counted) State() => installation.Server.Read(player, them => stage switch
        {
            Stage.Arena => (PointsOf(them, EnergyKind.Arena), them.State<ArenaWeekRecord>().Wins + them.State<ArenaWeekRecord>().Defeats),
            Stage.Raid => (PointsOf(them, EnergyKind.Raid), Merits.Total(them, Merit.RaidFought)),
            _ => (PointsOf(them, EnergyKind.Stamina), Merits.Total(them, Merit.QuestWon)),
        });

        int PointsOf(Player them, EnergyKind kind) => installation.Server.Get<Energies>().PointsOf(them, kind);
    }

    [Fact]
    public void AResultOnWhichTheServerFailsEachTimeDoesNotBarTheNextFight() => Journey.Play(game =>
    {
        game.StartAt("quest-prepare");
        game.Tap("StartBattleBtn");
        game.WaitForControls();
        game.EveryFrame(() => game.Line.Mishaps[ApiPaths.BATTLE_VICTORY_NPC] = Mishap.Refused);
        BringAbout(game, Ending.Won);
        game.WaitUntil(() => game.Line.Requests.Exists(request => request.Path == ApiPaths.BATTLE_VICTORY_NPC));
        game.Wait(0.5);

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
            game.EveryFrame(() => game.Line.Mishaps[ApiPaths.BATTLE_VICTORY_NPC] = game.Line.Mishaps[ApiPaths.PVP_BATTLE_END] = Mishap.DiskFull);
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
        Assert.Equal((1, 1), installation.Server.Read(player, them =>
            (Merits.Total(them, Merit.QuestWon), Merits.Total(them, Merit.TeamMatchFought))));
    }

    private static void BringAbout(Journey game, Ending ending)
    {
        var battle = BattleManage.GetInstance()!;
        battle.UnitAddHP(battle.battleContext.enemyTroops[0], -100);
        switch (ending)
        {
            case Ending.Won:
                game.RoutUntil(() => battle.HasResult);
                break;
            case Ending.Lost:
                game.FellTheHeroes();
                game.WaitUntil(() => battle.HasResult);
                if (battle is ArenaBattleManage or RaidBattleManage) break;
                game.Tap("quitBtn");
                game.Answer("fangqifuhuoqueren");
                break;
            case Ending.OutOfTime:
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

        for (game.Wait(2); game.Find<MyPage>() == null || !MessageBoxManage.IsIdle; game.Wait(1)) game.PressBack();
        game.Wait(2);
        if (next == Next.Home) return;
        new Tour.Visit(game, Itinerary.Named("quest-prepare")).ComeFromHome();
        game.Tap("StartBattleBtn");
        game.Wait(1);
        if (game.IsAsked(ApiInfoCode.ResultMissing))
        {
            makeRoom();
            game.Tap("MessageBox/enterBtn");
            game.Tap("StartBattleBtn");
        }

        game.WaitForControls();
    }
}
