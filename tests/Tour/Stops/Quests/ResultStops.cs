/*
 * Lists the stops after a battle, from the victory panel through rewards, boxes and drops to the
 * final panel. Most are chained with From in the order a player sees them: battle-victory,
 * result-first-clear, battle-result, result-boxes, result-drops, result-next. Rest and Show say
 * whether the screen has settled, and the Await and TapUntil helpers move on to the next view.
 * Other stops prepare the player or the server's answer first, to bring out a rarer ending.
 */
using Yorunami.Protocol;

namespace Yorunami.Tour;

/// <summary>The screens that follow a quest's battle.</summary>
public sealed class ResultStops : IStops
{
    /// <summary>
    /// The grade that WinTheFestival taps in the list. LeaveOneClear counts clears under this
    /// number, so both must mean the same quest.
    /// </summary>
    private const int MiddleFestivalGrade = 132102;

    // What the enemies leave: "type-id-amount" for each thing.
    private const string Drops = "10-100111-1|30-30010-3|20-20003-1|10-100411-1";
    /// <summary>
    /// Six things, against four in Drops, for the stops with many boxes. The first, 64-0-20000, is
    /// 20000 of type 64 with id 0.
    /// </summary>
    private const string ManyDrops = "64-0-20000|80-0-30|20-20016-1|10-101011-1|30-30021-1|61-0-10";

    /// <summary>
    /// result-new-area clears quests up to 110509 and then wins 5-10, the next one. result-refill
    /// leaves 10 stamina before starting 5-4, so that nextBtn brings up the offer to refill.
    /// </summary>
    public IEnumerable<Stop> Stops =>
    [
        Show<BattleResultPanelScript>("battle-victory").From("battle-hud").Do(game => Win(game, Drops)).After(1.35),
        Show<FirstClearRewardAnima>("result-first-clear").From("battle-victory").Do(Await<FirstClearRewardAnima>),
        Show<ResultSheet>("battle-result").From("result-first-clear").Tap("FirstClearRewardAnima"),
        Show<BoxOpening>("result-boxes").From("battle-result").Tap("continueBtn").After(1.6),
        Rest<DropList>("result-drops").From("result-boxes").Do(Await<DropList>).Drawn("battle-result")
            .Sends("sell-unit", "sellBtn#1").Moves("sell", "sellBtn#1"),
        Rest<FinalPanel>("result-next").From("result-drops").Tap("keepBtn").Do(Await<FinalPanel>).Drawn("battle-result"),
        Show<BoxOpening>("result-boxes-many").From("battle-hud").Do(game => Win(game, ManyDrops))
            .Do(TapUntil<BoxOpening>).After(1.6),
        Rest<DropList>("result-drops-many").From("result-boxes-many").Do(Await<DropList>),
        Rest<MessageBox>("result-sell").From("result-drops-many").Tap("sellBtn#1").Sends("sell-disc", "MessageBox/enterBtn"),
        Show<RankUpAnima>("result-rank-up").As(Prepared.PastTutorial).ByHand(game => game.StartQuest("1-1"))
            .Do(game => game.RoutUntil<RankUpAnima>()),
        Rest<FinalPanel>("result-new-area").Arranged(draft => draft.ClearUpTo(110509)).ByHand(game => game.StartQuest("5-10"))
            .Do(game => game.WinToResult()),
        Show<ResultSheet>("result-level-up").Arranged(StandOnTheBrink).ByHand(game => game.StartQuest("5-3"))
            .Do(game => game.RoutUntil<ResultSheet>()).After(1.3).Drawn("battle-result"),
        Rest<MessageBox>("result-refill").Arranged(draft => draft.Player.Stamina = new(10, draft.Now))
            .ByHand(game => game.StartQuest("5-4")).Do(game => game.WinToResult()).Tap("nextBtn")
            .Sends("refill", "MessageBox/enterBtn"),
        Rest<FinalPanel>("result-festival").From("special-quests").Do(WinTheFestival),
        Rest<FinalPanel>("result-complete").From("special-quests").Arranged(LeaveOneClear).Do(WinTheFestival),
        Show<ResultSheet>("result-lost").From("battle-defeat").Tap("quitBtn", "MessageBox/enterBtn").After(4),
        Rest<FinalPanel>("result-retry").From("result-lost").Do(TapUntil<FinalPanel>),
        Show<BattleResultPanelScript>("result-unreported").From("battle-hud").Do(WinUnheard).Sends("resend", "resendBtn"),
        Rest<BattleResult>("result-plain").Do(_ => InstantiateController.Open<BattleResult>(PrefabPaths.BATTLE_RESULT_OLD_PATH))
            .After(2.5),
    ];

    // A stop at which nothing moves any more.
    private static Stop Rest<TView>(string name) where TView : Component => Stop.At<TView>(name).OneWay();

    // A stop at which something is still being shown.
    private static Stop Show<TView>(string name) where TView : Component => Rest<TView>(name).Restless();

    /// <summary>
    /// Gives WaitFor the shape of a step, so it can be passed to Do by name. It waits without
    /// touching the screen.
    /// </summary>
    private static void Await<T>(Journey game) where T : class => game.WaitFor<T>();

    /// <summary>
    /// Unlike Await, this taps its way through the result screens until the wanted one appears.
    /// </summary>
    private static void TapUntil<T>(Journey game) where T : class => game.TapThroughResultUntil<T>();

    /// <summary>
    /// The drops are planted before the rout, since the enemies must carry them when they fall.
    /// </summary>
    private static void Win(Journey game, string drops)
    {
        game.PlantDrops(drops);
        game.RoutUntil<BattleResultPanelScript>();
    }

    // Prepares a band in which one unit is about to gain a level, and another has reached its highest one.
    private static void StandOnTheBrink(Draft draft)
    {
        // At least two units above level 35, apart from Minamo, are needed, because the last two
        // are picked from the end and fewer would throw.
        var band = draft.Player.Units.FindAll(unit => unit.Level > 35 && unit.MasterId != BattleSetUp.Minamo);
        // Asking for int.MaxValue takes the unit to its highest level, whatever that is.
        draft.Train(band[^1], int.MaxValue);
        // Trained to 39 and then one point of experience short of it, so the next gain, however
        // small, raises the level.
        draft.Train(band[^2], 39).Experience--;
        // Level is stored apart from Experience and has to be lowered too, here from 39 to 38, or
        // the two would disagree.
        band[^2].Level--;
    }

    // Prepares a player who may win a festival's quest only once more this week.
    private static void LeaveOneClear(Draft draft) =>
        draft.Player.State<Server.FestivalClears>().ByQuest[MiddleFestivalGrade] = Server.Festival.ClearsAWeek - 1;

    /// <summary>
    /// Starts in the list of festival quests: the row opens the preparation screen, whose button
    /// starts the battle.
    /// </summary>
    private static void WinTheFestival(Journey game)
    {
        game.Tap("=金魚すくいの夜 中級");
        game.Tap("StartBattleBtn");
        game.WinToResult();
    }

    // Wins a battle whose result the server refuses.
    private static void WinUnheard(Journey game)
    {
        // Has to be in place before the battle is won, because the result is reported then.
        game.Line.Mishaps[ApiPaths.BATTLE_VICTORY_NPC] = Mishap.Refused;
        // Waits for the message about the refusal, and not for the victory panel as Win does.
        game.RoutUntil<MessageBox>();
        // The refusal is meant to happen, so the errors it leaves are removed and do not count
        // against the stop.
        game.Host.Errors.Clear();
        // Closing the message leaves the panel on which resendBtn can be tapped.
        game.Tap("MessageBox/enterBtn");
    }
}
