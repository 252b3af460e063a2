namespace Yorunami.Client;

/// <summary>
/// Eight figures on a stage, for trying effects with their movements: each figure and state has a list of effects.
/// This file holds the field and who stands on it; the others beside it the lists, their playing and the controls.
/// </summary>
public sealed partial class TestEffect : GuiComponent
{
    public const int MAX_UNIT_COUNT = 8;

    private const int SideSize = MAX_UNIT_COUNT / 2, Nobody = -1;
    private const string StateKey = "currentState", SlotKey = "unitIndex", UnitKey = "unit";

    private readonly List<Transform> allPos = [];
    private readonly List<MUnitStructureList> activedUnitStructs = [];
    private List<string> animStates = [], effectTypes = [];
    private List<MUnitStructureList> mds = [];
    private List<MEffect> effs = [];
    private Dictionary<int, MEffect> effsDic = [];
    private SceneObject? enemyFormation, friendFormation;
    private int mCurrentHeroId = Nobody, mSelectUnitIndex;
    private string mCurrentState = "Attack";

    /// <summary>Slots 0 to 3 are the enemy's. Each object holds its figure, and is not turned with it.</summary>
    public List<SceneObject> activedUnits { get; } = [];

    private int placedIndex => activedUnits.Count;

    private SceneObject? SelectedUnit => activedUnits.ElementAtOrDefault(mSelectUnitIndex);

    /// <summary>Places the figure of the structure table's row at the next free position.</summary>
    public void CreateHero(int index)
    {
        if (placedIndex >= allPos.Count) return;

        var unit = new SceneObject(mds[index].name, allPos[placedIndex].Owner);
        if (UserModelManager.InitUnitModel(unit, mds[index], Vector3.Zero, Vector3.One, isUiModel: false) is { } model)
            (model.Transform.LocalAngles, model.Figure.Facing) = (new Vector3(0, 180, 0), FacingOf(placedIndex));
        activedUnits.Add(unit);
        activedUnitStructs.Add(mds[index]);
    }

    public void SelectHero(int slot) => (mSelectUnitIndex, mCurrentHeroId) = (slot, activedUnitStructs[slot].id);

    public void CleanHeros()
    {
        StopRoutines();
        activedUnits.ForEach(unit => unit.Destroy());
        activedUnits.Clear();
        activedUnitStructs.Clear();
    }

    public void SavePlayer()
    {
        Preferences.SetText(StateKey, mCurrentState);
        Preferences.SetInt(SlotKey, mSelectUnitIndex);
        foreach (var (slot, structure) in activedUnitStructs.Index()) Preferences.SetInt(UnitKey + slot, structure.id);
        Preferences.Save();
    }

    // A start step: a template that is only being checked must not load the tables.
    protected override void OnStarted()
    {
        InitAnimStates();
        InitEffectTypes();
        InitBattleField();
        InitData();
        SceneConstant.sceneController = Owner.Add<SceneController>();
        LoadPlayer();
        LoadEffects();
        SceneConstant.routineHost = Owner.Add<GameCoroutine>();
    }

    private static int FacingOf(int slot) => slot < SideSize ? -1 : 1;

    private void InitAnimStates() => animStates = ["Run", "Magic", "Attack", "Stand", "Onattacked", "Win", "Skill", "Stun"];

    private void InitEffectTypes() =>
        effectTypes = ["Self", "Enemy", "SelfRemote", "EnemyRemote", "SelfAll", "EnemyAll", "SelfRemoteAll", "EnemyRemoteAll"];

    // Formations hold their places on the stage, so both sides stay at its origin.
    private void InitBattleField()
    {
        var ground = ResoucesManage.LoadPrefab(PrefabPaths.BATTLE_GROUND, Owner);
        enemyFormation = ResoucesManage.LoadPrefab("Game/Battle/Prefab/Enemy_Formation4", ground?.Find(BattleTroops.EnemySide));
        friendFormation =
            ResoucesManage.LoadPrefab("Game/Battle/Prefab/Friend_Formation4", ground?.Find(BattleTroops.FriendSide));
        SceneObject?[] formations = [enemyFormation, friendFormation];
        foreach (var place in formations.SelectMany(side => side?.GetAllInTree<BattleHero>(true) ?? []))
        {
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
        GetCurrentPage();
    }

    // The row of a stored unit may have gone from the table since.
    private void LoadPlayer()
    {
        for (var slot = 0; slot < MAX_UNIT_COUNT && Preferences.Has(UnitKey + slot); slot++)
        {
            if (mds.FindIndex(structure => structure.id == Preferences.GetInt(UnitKey + slot)) is >= 0 and var index)
                CreateHero(index);
        }

        mCurrentState = Preferences.GetText(StateKey, mCurrentState);
        if (Preferences.GetInt(SlotKey, Nobody) is >= 0 and var selected && selected < placedIndex) SelectHero(selected);
    }
}
