namespace Yorunami.Client;

/// <summary>
/// A developers' tool that puts eight figures on a stage, to try effects with their movements. For each figure and each of its
/// states, such as "Attack", there is a list of effects.
/// </summary>
public sealed partial class TestEffect : GuiComponent
{
    public const int MAX_UNIT_COUNT = 8;

    private const int SideSize = MAX_UNIT_COUNT / 2, Nobody = -1;
    private const string StateKey = "currentState", SlotKey = "unitIndex", UnitKey = "unit";
    private readonly List<Transform> allPos = [];
    private readonly List<MUnitStructureList> activedUnitStructs = [];
    private List<string> animStates = [], effectTypes = [];

    // All figures and all effects that the tables have.
    private List<MUnitStructureList> mds = [];
    private List<MEffect> effs = [];
    private Dictionary<int, MEffect> effsDic = [];
    private SceneObject? enemyFormation, friendFormation;

    // The chosen figure's id in the structure table, or Nobody.
    private int mCurrentHeroId = Nobody;
    private int mSelectUnitIndex;
    private string mCurrentState = "Attack";

    /// <summary>
    /// The objects on the stage, by their places; 0 to 3 are those of the enemy. Each contains its figure, and the effects that
    /// are shown there.
    /// </summary>
    public List<SceneObject> activedUnits { get; } = [];

    // The next free place of the stage.
    private int placedIndex => activedUnits.Count;

    private SceneObject? SelectedUnit => activedUnits.ElementAtOrDefault(mSelectUnitIndex);

    public void CreateHero(int index)
    {
        if (placedIndex >= allPos.Count) return;

        var unit = new SceneObject(mds[index].name, allPos[placedIndex].Owner);
        var model = UserModelManager.InitUnitModel(unit, mds[index], Vector3.Zero, Vector3.One, isUiModel: false);
        if (model is not null)
        {
            model.Transform.LocalAngles = UserModelManager.SeenFromFront;
            model.Figure.Facing = FacingOf(placedIndex);
        }

        activedUnits.Add(unit);
        activedUnitStructs.Add(mds[index]);
    }

    public void SelectHero(int slot)
    {
        mSelectUnitIndex = slot;
        mCurrentHeroId = activedUnitStructs[slot].id;
    }

    public void CleanHeros()
    {
        StopRoutines();
        activedUnits.ForEach(unit => unit.Destroy());
        activedUnits.Clear();
        activedUnitStructs.Clear();
    }

    /// <summary>
    /// Saves which figures are on the stage, and which figure and state are chosen. If fewer figures are on the stage than were
    /// saved before, the others stay saved, and come back at the next start.
    /// </summary>
    public void SavePlayer()
    {
        Preferences.SetText(StateKey, mCurrentState);
        Preferences.SetInt(SlotKey, mSelectUnitIndex);
        foreach (var (slot, structure) in activedUnitStructs.Index()) Preferences.SetInt(UnitKey + slot, structure.id);
        Preferences.Save();
    }

    protected override void OnStarted()
    {
        InitAnimStates();
        InitEffectTypes();
        InitBattleField();

        // This loads the tables. It isn't done in OnCreated, because that also runs when a template is only checked.
        InitData();

        // In the game, the boot object sets the scene controller and the host of the routines.
        SceneConstant.sceneController = Owner.Add<SceneController>();
        SceneConstant.routineHost = Owner.Add<GameCoroutine>();
        LoadPlayer();
        LoadEffects();
    }

    private static int SideOf(int slot) => slot / SideSize;

    // The enemy's figures look to the left (−1), and the others to the right (1).
    private static int FacingOf(int slot) => SideOf(slot) == 0 ? -1 : 1;

    private void InitAnimStates() => animStates = ["Run", "Magic", "Attack", "Stand", "Onattacked", "Win", "Skill", "Stun"];

    private void InitEffectTypes() =>
        effectTypes = ["Self", "Enemy", "SelfRemote", "EnemyRemote", "SelfAll", "EnemyAll", "SelfRemoteAll", "EnemyRemoteAll"];

    private void InitBattleField()
    {
        var ground = ResoucesManage.LoadPrefab(PrefabPaths.BATTLE_GROUND, Owner);
        enemyFormation = ResoucesManage.LoadPrefab("Game/Battle/Prefab/Enemy_Formation4", ground?.Find(BattleTroops.EnemySide));
        friendFormation =
            ResoucesManage.LoadPrefab("Game/Battle/Prefab/Friend_Formation4", ground?.Find(BattleTroops.FriendSide));
        SceneObject?[] formations = [enemyFormation, friendFormation];
        foreach (var place in formations.SelectMany(side => side?.GetAllInTree<BattleHero>(includeInactive: true) ?? []))
        {
            // A BattleHero shows a unit of a battle. There is no battle here, so it is switched off.
            place.Enabled = false;
            allPos.Add(place.Transform);
        }
        ResoucesManage.LoadPrefab("Maps/B04/B04_Map", Owner);
    }

    private void InitData()
    {
        DevTool.LoadTables(isInitLoad: false);
        DataManage.GetInstance().InitUnitMasterData();
        mds = MasterDataManage.GetMasterDataList<MUnitStructureList>() ?? [];
        effs = MasterDataManage.GetMasterDataList<MEffect>() ?? [];
        effsDic = effs.ToDictionary(effect => effect.effectId);

        // Despite its name, this fills the first page of the list from which figures are chosen.
        GetCurrentPage();
    }

    private void LoadPlayer()
    {
        for (var slot = 0; slot < MAX_UNIT_COUNT && Preferences.Has(UnitKey + slot); slot++)
        {
            var id = Preferences.GetInt(UnitKey + slot);
            var index = mds.FindIndex(structure => structure.id == id);

            if (index >= 0) CreateHero(index);
        }

        mCurrentState = Preferences.GetText(StateKey, mCurrentState);
        var selected = Preferences.GetInt(SlotKey, Nobody);
        if (selected >= 0 && selected < placedIndex) SelectHero(selected);
    }
}
