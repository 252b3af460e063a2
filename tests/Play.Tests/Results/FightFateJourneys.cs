using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>
/// Fights that are interrupted at random moments, as by a broken line, a sleep of the machine or a closed window. The next login
/// shows what has become of each.
/// </summary>
public sealed partial class FightFateJourneys
{
    private const int Fights = 6;

    private static readonly Kind[] Kinds =
    [
        new("quest-prepare", "StartBattleBtn", EnergyKind.Stamina, Merit.QuestWon),
        new("quest-prepare-festival", "StartBattleBtn", EnergyKind.Stamina, Merit.QuestWon),
        new("arena-empty", "StartBtn", EnergyKind.Arena, Merit.ArenaWon),
    ];

    private static readonly (string Name, Action<Journey> Happen)[] Events =
    [
        ("nothing", _ => { }),
        ("closed", game => game.Host.CloseWindow()),
        ("begun afresh", _ => GameInitialization.Restart()),
        ("line broken", game => game.Line.Break()),
        ("replies lost", game => game.Line.State = LineState.LosingReplies),
        ("server restarted", game => game.Server.Restart()),
        ("asleep for a minute", game => game.Sleep(60)),
        ("asleep for an hour", game => game.Sleep(3600)),
        ("clock put on", game => TurnClock(game, hours: 9)),
        ("clock put back", game => TurnClock(game, hours: -9)),
    ];

    public static TheoryData<int> Seeds => [.. Enumerable.Range(1, LongRun.IsOn ? 200 : 2)];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void EachFightIsWonOnceOrGivenUpOrCostsNothing(int seed)
    {
        using var installation = new Installation();
        var server = installation.Server;
        var random = new Random(seed);
        var course = new List<string>();
        var account = server.Prepare(Prepared.MidGame, draft =>
            draft.Player.Stamina = draft.Player.ArenaEnergy = new Energy(Energies.Most / 2, draft.Now));
        var kind = Kinds[0];
        var before = (Energy: 0, Victories: 0);
        var cost = 0;
        var isWon = false;
        var mayBeLost = false;

        // Each start of the game first tells the fate of the last fight, and then begins the next one.
        for (var fight = 0;; fight++)
        {
            using var aside = Host.Interlude();
            using var game = new Journey(server, installation.ProfileFolder);
            game.Host.OrdinaryFrame = 1.0 / 15;
            if (fight == 0) game.Install(account);
            var isTold = ComeHome(game);
            if (fight > 0)
            {
                // The energy that it has cost, the victories that it has brought, and whether it was told to be torn off.
                var fate = (before.Energy - State().Energy, State().Victories - before.Victories, isTold);
                course.Add($"{kind.Standby}: {fate}");
                var isAsExpected = isWon ? fate == (cost, 1, false) : fate == (0, 0, true);
                var isLost = !isWon && mayBeLost && fate == (cost, 0, false);
                Assert.True(isAsExpected || isLost, string.Join('\n', course));
            }

            if (fight == Fights) return;

            kind = random.GetItems(Kinds, 1)[0];
            before = State();
            isWon = false;
            new Tour.Visit(game, Itinerary.Named(kind.Standby)).ComeFromHome();
            game.EveryFrame(() => isWon |= BattleManage.GetInstance() is { IsVictoryDue: true });
            game.Tap(kind.Start);
            game.WaitUntil(() => State().Energy < before.Energy);
            cost = before.Energy - State().Energy;
            mayBeLost = Fight(game, random, course);
        }

        (int Energy, int Victories) State() => server.Read(account.PlayerId, player =>
            (server.Get<Energies>().PointsOf(player, kind.Price), Merits.Total(player, kind.Victory)));
    }

    // Goes from the logo to the home screen.
    // Returns whether the player reads on the way that a fight was torn off.
    private static bool ComeHome(Journey game)
    {
        game.LogIn();
        game.WaitFor<MyPage>();
        game.Wait(1);
        var isTold = game.Shows("中断");
        if (isTold) game.Tap("MessageBox/enterBtn");
        game.WaitForHome();
        return isTold;
    }

    // Fights until a random event happens, and then for a while longer or not at all.
    // Returns whether the player has lost the fight, or may have given it up.
    private static bool Fight(Journey game, Random random, List<string> course)
    {
        // 0 is while the fight loads, 1 is in the middle, 2 after the last blow, and 3 after the defeat.
        var moment = random.Next(4);
        var (name, happen) = random.GetItems(Events, 1)[0];
        var goesOn = random.Next(3) > 0;
        course.Add($"{moment}, {name}, {(goesOn ? "goes on" : "ends there")}");
        if (moment > 0) game.WaitForControls();
        if (moment == 2) game.RoutUntil(() => BattleManage.GetInstance() is { IsVictoryDue: true });
        if (moment == 3) game.FellTheHeroes();
        game.Wait(4 * random.NextDouble());

        happen(game);
        game.Wait(0.5);
        var isGivenUp = game.IsAsked("closeInFight");
        if (isGivenUp) game.Tap("MessageBox/enterBtn");
        game.Wait(4 * random.NextDouble());
        var end = Clock.RealTime + (goesOn ? 40 : 0);
        game.RoutUntil(() =>
            Clock.RealTime >= end || !game.Host.IsPlaying || BattleManage.GetInstance() is { IsResultAnnounced: true });
        return isGivenUp || moment == 3;
    }

    private static void TurnClock(Journey game, int hours)
    {
        game.Host.StartDate = game.Host.StartDate.AddHours(hours);
        game.Server.Now = game.Server.Now.AddHours(hours);
    }

    private sealed record Kind(string Standby, string Start, EnergyKind Price, Merit Victory);
}
