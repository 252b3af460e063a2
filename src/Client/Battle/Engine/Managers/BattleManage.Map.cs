namespace Yorunami.Client;

public abstract partial class BattleManage
{
    public SceneObject battleMap { get; private set; } = null!;

    public BattleTroops enemyTroops { get; private set; } = null!;

    public BattleTroops friendTroops { get; private set; } = null!;

    /// <summary>The unit that uses the player's union skills, or null before the first wave.</summary>
    public CombinationHeroLogic? FriendUnion => friendTroops?.GetCombinationHeroLogic();

    private static SceneObject FindOrCreate(SceneObject parent, string name) =>
        parent.Find(name) ?? new SceneObject(name, parent);

    // The troops on the object of a side. If the last wave had another camera set-up, its units move over to these troops.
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
        ShowGuard.Try(() => loaded = Stage.LoadMap(battleData.battleScene, battleData.questData.Light, Owner));
        battleMap = loaded ?? new SceneObject("Map", Owner);
        InitMapTroops();
    }

    // A map has two objects that hold a camera and the places of both sides: one for ordinary waves and one for bosses.
    private void InitMapTroops()
    {
        var quest = battleData.questData;
        var isBossCamera = battleData.isBossBattle || battleData.isBunusWave;
        var used = isBossCamera ? quest.bossCamera : quest.generalCamera;
        var unused = isBossCamera ? quest.generalCamera : quest.bossCamera;
        var setUp = FindOrCreate(battleMap, used);
        setUp.SetActive(true);
        enemyTroops = TroopsAt(FindOrCreate(setUp, BattleTroops.EnemySide), enemyTroops);
        friendTroops = TroopsAt(FindOrCreate(setUp, BattleTroops.FriendSide), friendTroops);

        // The unused set-up is deactivated last, when all units have left it. A figure that is deactivated begins its animation
        // anew, so that a dead unit would seem to rise again.
        if (unused != used) battleMap.Find(unused)?.SetActive(false);
    }
}
