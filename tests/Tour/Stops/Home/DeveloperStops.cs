/*
 * Opens the debug panel during a quest and goes on from it to the unit, skill and log screens. The
 * tools need no quest: Tool starts from Beginning.FirstStart and opens one by its name, and
 * Further continues from the state in which an earlier stop left it.
 */
namespace Yorunami.Tour;

/// <summary>The debug panel, the screens to which it leads, and the developers' tools that run without the game.</summary>
public sealed class DeveloperStops : IStops
{
    /// <summary>
    /// Further joins its two names, and the next call has to pass on the result: effects and list
    /// make tool-effects-list, from which effects-list and chooser make tool-effects-list-chooser.
    /// </summary>
    public IEnumerable<Stop> Stops =>
    [
        Stop.At<DebugPanel>("developer-panel").ShownWhile<DebugPanel>(panel => panel.debugPanel.IsActive)
            .Before(game => game.ListAsDeveloper()).Do(game => game.StartQuest("5-4")).Tap("openBtn", "=敵を止める", "=いまの値")
            .Once().Restless(),
        Stop.At<UnitDebugPanel>("developer-unit").From("developer-panel").Tap("pauseBtn", "pickBtn").Do(PickAHero).Once()
            .Restless(),
        Stop.At<SkillsPanel>("developer-skills").From("developer-unit").Tap("addSkillBtn").Once().Restless(),
        Stop.At<AppDebug>("developer-log").ShownWhile<AppDebug>(console => console.isDebug).From("developer-panel")
            .Tap("logBtn", "debugPanel/closeBtn").Do(game => game.DragCornerToCorner()).Do(LogSomething)
            .Once().Restless(),

        Tool<UnitEditScript>("units").Tap("loadBtn").Type("hpPosTopYTxt", "1.15").Tap("saveBtn", "loadBtn"),
        Tool<TestEffect>("effects").Tap("=minamo", "=homura", "=suzuna"),
        Further<TestEffect>("effects", "list")
            .Tap("=akari", "=cone-light#1", "=yoru", "=raku", "=mei", "=yoru", "=Effect", "=Add", "=Add"),
        Further<TestEffect>("effects-list", "chooser").Tap("=Select#1"),
        Further<TestEffect>("effects-list-chooser", "play")
            .Tap("=ef_burst-fire", "=Select#2", "=EnemyAll", "=Del#2", "=OK", "=Attack").After(0.3),
        Tool<EffectTestScript>("effect-times").Tap("loadBtn").After(0.4),
        Tool<RestructuringModel>("components").Tap("=Export"),
        Tool<TilmarchTest>("shots").Tap("shootBtn").After(0.2),
        Tool<CameraEffecta>("camera").Tap("=a", "=Play").After(0.2),
    ];

    /// <summary>
    /// The name does two jobs, as the end of the stop's name and as the key for OpenTool, so units
    /// gives the stop tool-units and must also be known there.
    /// </summary>
    private static Stop Tool<TView>(string name) where TView : Component =>
        Stop.At<TView>("tool-" + name).From(Beginning.FirstStart).Before(game => game.OpenTool(name)).OneWay().Restless();

    // A stop that goes on from an earlier state of the same tool.
    private static Stop Further<TView>(string from, string name) where TView : Component =>
        Stop.At<TView>($"tool-{from}-{name}").From("tool-" + from).OneWay().Restless();

    /// <summary>
    /// Works only during a battle with a hero on the friendly side, since it would otherwise meet a
    /// null instance or an index out of range.
    /// </summary>
    private static void PickAHero(Journey game) => game.TapUnit(BattleManage.GetInstance()!.friendTroops.GetHeros()[0]);

    /// <summary>
    /// Writes one entry at each of three levels, through both EngineLog and Log, after the stop has
    /// opened the console.
    /// </summary>
    private static void LogSomething(Journey game)
    {
        EngineLog.Info("The second wave is loaded");
        EngineLog.Error("unitLogic = Hero_1");
        Log.Warning("novra::0000_01_before");
    }
}
