/*
 * Lists the stops of a tour for the screens on which a kind of battle is chosen. Two go on from
 * battle-modes with one tap each, while battle-modes-older opens its prefab directly.
 */
namespace Yorunami.Tour;

public sealed class ModeStops : IStops
{
    public IEnumerable<Stop> Stops =>
    [
        Stop.At<BattleModelSelectedUI>("battle-modes").Tap("BattleBtn").After(4).Restless().Moves("turn", "downBtn"),
        Stop.At<BattleModelSelectedUI>("battle-modes-versus").From("battle-modes").Tap("downBtn").Restless()
            .Drawn("battle-modes"),
        Stop.At<BattleModelSelectedUI>("battle-modes-camps").From("battle-modes").As(Prepared.Full).Tap("upBtn").Restless()
            .Drawn("battle-modes"),
        Stop.At<BattleModeSelectUI>("battle-modes-older")
            .Do(_ => InstantiateController.Open<BattleModeSelectUI>(PrefabPaths.BATTLE_MODE_SELECT_UI_PATH)),
    ];
}
