namespace Yorunami.Client;

// The map, and the two sides on it.
public abstract partial class BattleManage
{
    public SceneObject battleMap { get; private set; } = null!;

    public BattleTroops enemyTroops { get; private set; } = null!;

    public BattleTroops friendTroops { get; private set; } = null!;

    /// <summary>The combination unit of the player's side.</summary>
    public CombinationHeroLogic? FriendUnion => friendTroops?.GetCombinationHeroLogic();

    private static SceneObject ChildOf(SceneObject parent, string name) => parent.Find(name) ?? new SceneObject(name, parent);

    private static BattleTroops TroopsAt(SceneObject side, BattleTroops? before)
    {
        var troops = side.GetOrAdd<BattleTroops>();
        if (before != null && before != troops)
        {
            troops.BattleTroopsCopy(before);
            before.Destroy();
        }

        return troops;
    }

    private void InitMap()
    {
        SceneObject? loaded = null;
        ShowGuard.Start(() => loaded = Stage.LoadMap(battleData.battleScene, battleData.questData.Light, Owner));
        battleMap = loaded ?? new SceneObject("Map", Owner);
        InitMapTroops();
    }

    // The map has a camera set-up for ordinary waves and one for bosses, each with its own places for the sides.
    private void InitMapTroops()
    {
        var quest = battleData.questData;
        var (used, unused) = battleData.isBossBattle || battleData.isBunusWave
            ? (quest.bossCamera, quest.generalCamera)
            : (quest.generalCamera, quest.bossCamera);
        var setUp = ChildOf(battleMap, used);
        setUp.SetActive(true);
        enemyTroops = TroopsAt(ChildOf(setUp, BattleTroops.EnemySide), enemyTroops);
        friendTroops = TroopsAt(ChildOf(setUp, BattleTroops.FriendSide), friendTroops);

        // Not before the sides have left it: figures that are switched off begin their clips anew, and the fallen would rise.
        if (unused != used) battleMap.Find(unused)?.SetActive(false);
    }
}
