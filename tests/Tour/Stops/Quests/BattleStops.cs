/*
 * Lists the stops inside a battle. Some load a battle directly through Enter with a set-up from
 * BattleSetUp, and battle-hud starts quest 5-4 by hand. The others continue from these:
 * battle-wave leads to battle-boss-in, then battle-boss, then battle-union. Because of that chain,
 * a change to Band or BossQuest shows in all four.
 */
namespace Yorunami.Tour;

/// <summary>A battle's titles, HUD, menu and endings.</summary>
public sealed class BattleStops : IStops
{
    private const int BossQuest = 110210, RaidBoss = 700001;

    /// <summary>
    /// Looked up anew at every use, so it follows the battle now running. It may be used only once
    /// a battle is loaded.
    /// </summary>
    private static BattleManage Battle => BattleManage.GetInstance()!;

    private static List<UserUnitData> Band => BattleSetUp.Team(level: 18, 100711, BattleSetUp.Minamo, 101211, 200911);

    public IEnumerable<Stop> Stops =>
    [
        Fight<WaveTitle>("battle-wave").Do(Enter(() => BattleSetUp.Quest(BossQuest, Band))).After(0.8),
        Fight<BattleUIManage>("battle-hud").ByHand(game => game.StartQuest("5-4")).After(4),
        Stop.At<PauseMenu>("battle-pause").From("battle-hud").Tap("SetBtn"),
        Stop.At<MessageBox>("battle-close").From("battle-hud").Do(game => game.Host.CloseWindow()).Drawn("battle-pause"),
        Fight<BattleStoryLose>("battle-defeat").From("battle-hud").Do(game => game.FellTheHeroes()).After(2)
            .Sends("revive", "reliveBtn", "MessageBox/enterBtn"),
        Fight<BossWarning>("battle-boss-in").From("battle-wave").Do(game => game.RoutUntil<BossWarning>()).After(1),
        Fight<BossBar>("battle-boss").From("battle-boss-in").ByHand(game => game.WaitForControls()).After(1),
        Fight<UnionCutIn>("battle-union").From("battle-boss").Do(FillTheGauge).Tap("item0").After(0.8),
        Fight<BlowCutIn>("battle-blow").From("battle-hud").ByHand(UseSkills).After(0.4),
        Fight<HudControls>("battle-raid").Do(Enter(() => BattleSetUp.Raid(RaidBoss, 50_000, Band)))
            .ByHand(game => game.WaitForControls()),
        Fight<VersusTitle>("battle-versus").Do(Enter(() => BattleSetUp.Arena(Band, Rivals()))).After(1.2),
        Fight<HudControls>("battle-arena").From("battle-versus").ByHand(game => game.WaitForControls()),
    ];

    /// <summary>
    /// Marks a stop as OneWay and Restless, as the battle goes on moving while it is shown.
    /// </summary>
    private static Stop Fight<TView>(string name) where TView : Component => Stop.At<TView>(name).OneWay().Restless();

    private static List<UserUnitData> Rivals() => BattleSetUp.TeamOf(playerId: 77, level: 18, [500911, 400811, 400711, 300711]);

    /// <summary>
    /// Wraps a set-up in a step for Do. The set-up runs inside LoadBattle when the step is carried
    /// out, not while the stops are being listed.
    /// </summary>
    private static Action<Journey> Enter(Action setUp) => game => game.LoadBattle(setUp);

    /// <summary>
    /// Lets the battle play itself until a unit uses a skill and its cut-in appears.
    /// </summary>
    private static void UseSkills(Journey game)
    {
        Battle.SetAutomatic(EBattleOperationMode.AUTOMATIC_MODE);
        game.WaitFor<BlowCutIn>();
    }

    // Fills the gauge of the union skills while nobody acts.
    private static void FillTheGauge(Journey game)
    {
        // Neither pause is lifted here, so both sides are still held when battle-union taps item0.
        Battle.Queue!.monsterPause = true;
        Battle.Queue.heroPause = true;
        // Adds the worth of a full bar, so the union skill can be used without fighting for it.
        Battle.FriendUnion!.AddCombinationSkillValue(CombinationHeroLogic.FullBar);
        game.Wait(1);
    }
}
