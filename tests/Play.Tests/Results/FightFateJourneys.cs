using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>
/// One fight after the other meets what can happen to it, at any moment. The next login shows what has become of it.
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
    public void EachIsWonOnceOrGivenUpOrHasCostNothing(int seed)
    {
        using var installation = new Installation();
        var (server, random, course) = (installation.Server, new Random(seed), new List<string>());
        var account = server.Prepare(Prepared.MidGame, draft =>
            draft.Player.Stamina = draft.Player.ArenaEnergy = new Energy(Energies.Most / 2, draft.Now));
        var (kind, before, cost, isWon, mayBeLost) = (Kinds[0], (Energy: 0, Victories: 0), 0, false, false);
        for (var fight = 0;; fight++)
        {
            using var aside = Host.Interlude();
            using var game = new Journey(server, installation.ProfileFolder);
            game.Host.OrdinaryFrame = 1.0 / 15;
            if (fight == 0) game.Install(account);
            var isTold = ComeHome(game);
            if (fight > 0)
            {
                var fate = (State().Energy - before.Energy, State().Victories - before.Victories, isTold);
                course.Add($"{kind.Standby}: {fate}");
                Assert.True(
                    fate == (isWon ? (-cost, 1, false) : (0, 0, true)) || (!isWon && mayBeLost && fate == (-cost, 0, false)),
                    string.Join('\n', course));
            }

            if (fight == Fights) return;

            kind = random.GetItems(Kinds, 1)[0];
            (before, isWon) = (State(), false);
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

    /// <returns>Whether the player reads on the way that a fight was torn off.</returns>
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

    /// <returns>Whether the player has lost it, or may have given it up.</returns>
    private static bool Fight(Journey game, Random random, List<string> course)
    {
        var (moment, (name, happen), goesOn) = (random.Next(4), random.GetItems(Events, 1)[0], random.Next(3) > 0);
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
        game.RoutUntil(() => Clock.RealTime >= end || !game.Host.IsPlaying || BattleManage.GetInstance() is { HasResult: true });
        return isGivenUp || moment == 3;
    }

    private static void TurnClock(Journey game, int hours)
    {
        game.Host.StartDate = game.Host.StartDate.AddHours(hours);
        game.Server.Now = game.Server.Now.AddHours(hours);
    }

    private sealed record Kind(string Standby, string Start, EnergyKind Price, Merit Victory);
}
