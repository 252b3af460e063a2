/*
 * Keeps the main unit in data and the units to use up in materialDataList, and draws the screen
 * from these two. A tap in the list goes through OnListUnitTapped, which either lets go of the
 * tapped unit or takes it as main unit or material. Changes to either end in ShowMaterialUnit,
 * which works out the experience, the preview and the price anew. The player's order runs from
 * OnEnterComposeEvent to enterComposeEvent, which sends the request. Present then shows the
 * result, and its last step hands the grown unit to SetMainUnitData.
 */
using static Yorunami.Client.EngineEventType;

namespace Yorunami.Client;

/// <summary>
/// The screen for enhancement. The chosen unit gains experience, and other units are used up for it. These materials are shown as
/// notes on a stave.
/// </summary>
public sealed partial class UnitComposeUI : GrowthScreen
{
    /// <summary>
    /// A material with exactly this many stars already brings up the question; one with 3 stars is
    /// used up without it.
    /// </summary>
    private const int FewestStarsToConfirm = 4;

    [Wired] public List<StaveNote> materialSlots = [];
    [Wired] public UnitAwakeContrastPanel unitComCp = null!;
    [Wired] public LevelGauge gauge = null!;
    [Wired] public Counter materialCount = null!;
    [Wired] public SceneObject materialHint = null!;

    /// <summary>The button that lets go of the chosen unit.</summary>
    [Wired] public Button backBtn = null!;

    /// <summary>The units that are to be used up, in the order in which they were chosen and are shown.</summary>
    public List<UserUnitData> materialDataList { get; } = [];

    public int materialExp { get; private set; }

    public bool isComposeing { get; private set; }

    protected override int sortIndex
    {
        get => UnitTeamManager.GetInstance().sortIndex_unitCompose;
        set => UnitTeamManager.GetInstance().sortIndex_unitCompose = value;
    }

    /// <summary>
    /// The presentation sets this to false before its last SetMainUnitData, because the hint about
    /// materials stays hidden while it is true.
    /// </summary>
    protected override bool IsGrowing { get => isComposeing; set => isComposeing = value; }

    /// <summary>
    /// False without a chosen unit too, so empty slots and the hint about materials are then
    /// hidden.
    /// </summary>
    private bool CanGainLevel => data is not null && data.lv < data.maxLevel;

    private static UnitComposeManager Manager => UnitComposeManager.GetInstance();

    /// <summary>
    /// Needs a chosen unit, since data is read without a test. ShowGold rules out null before it
    /// comes here.
    /// </summary>
    private int Cost => Growth.TrainingCost(data!.lv, data.mUnitRarity!.baseTrainingCost, materialDataList.Count);

    public override void ClearAll()
    {
        Manager.unitComposeData_Main = null;
        base.ClearAll();
        ClearMaterialList();
        unitComCp.ClearAll();
        gauge.SetNowExp(null);
        cheers.ClearLevelUpStyle();
        AllowBackIfChosen();
        unitList.RefreshListOfCompose();
    }

    /// <summary>
    /// The materials are kept when the unit changes. data has to be set before ShowMaterialUnit,
    /// which reads it for the element bonus and the preview. The gauge also has to get the unit
    /// first, because ShowGain compares the preview's level with the one that SetNowExp stored.
    /// </summary>
    public void SetMainUnitData(UserUnitData? unit)
    {
        if (unit is null)
        {
            ClearAll();
            return;
        }

        data = unit;
        Manager.unitComposeData_Main = unit;
        nowUnitItem.SetUnitData(unit);
        gauge.SetNowExp(unit);
        unitComCp.SetData(unit);
        AllowBackIfChosen();
        ShowMaterialUnit();
        MarkList();
    }

    protected override void OnClosed()
    {
        base.OnClosed();

        // This screen may lie inside the home screen, which is seen again now.
        if (Owner.GetInParents<MyPage>() is { } home) GlobalEvent.inst.Dispatch(GlobalEventType.OnViewShow, home);
    }

    // The tutorial waits for this event.
    protected override void OnMoveInComplete() => EngineEventManager.Post(OnViewShow, this);

    protected override void Choose(UserUnitData unit) => SetMainUnitData(unit);

    protected override string? ObstacleOf(UserUnitData unit) => UnitObstacles.ToEnhancing(unit);

    protected override void ShowGold()
    {
        if (data is null) OfferNothing(NoUnitChosen);
        else if (materialDataList.Count == 0) OfferNothing(CanGainLevel ? NoMaterialChosen : "unitBarTopLevel");
        else Offer(Cost);
    }

    protected override void MarkList()
    {
        unitList.RefreshListOfCompose();
        unitList.SetSingleItemSel(data);
        materialDataList.ForEach(MarkMaterial);
        unitList.ShowPositionsIn(materialDataList);
    }

    /// <summary>
    /// The marks are taken away first, while the units can still be found in materialDataList. The
    /// screen is drawn again only if a unit was really removed.
    /// </summary>
    protected override void DropMaterials(Predicate<UserUnitData> isGone)
    {
        materialDataList.FindAll(isGone).ForEach(unitList.ClearUnitItemSel);
        if (materialDataList.RemoveAll(isGone) > 0) ShowMaterialUnit();
    }

    private void OnListUnitTapped(UserUnitData unit)
    {
        var isMaterial = materialDataList.Exists(material => AreSame(material, unit));
        if (AreSame(unit, data)) HandleAndPost(unit, UNIT_COMPOSE_CANCELSEL_MAIN_ITEM, onCancelSelMainUnitEvent);
        else if (isMaterial) HandleAndPost(unit, UNIT_COMPOSE_CANCELSEL_MATERIAL_ITEM, onCancelSelMaterialUnitEvent);
        else Take(unit);
    }

    /// <summary>
    /// The first unit taken becomes the main unit, and later ones become materials until
    /// ShowMaterialUnit has reported that all slots are full.
    /// </summary>
    private void Take(UserUnitData unit)
    {
        unitList.ItemOf(unit)?.ShowClickEffect();
        if (data is null) HandleAndPost(unit, UNIT_COMPOSE_SELECTED_MAIN_ITEM, onSelMainUnitEvent);
        else if (!Manager.materialIsFull) HandleAndPost(unit, UNIT_COMPOSE_SELECTED_MATERIAL_ITEM, onSelMaterialUnitEvent);
        else Toast.Show(LanguageManager.Get("growthMaterialsFull", materialSlots.Count), "icon/unit");
    }

    private void OnChosenUnitTapped(UserUnitData unit) => HandleAndPost(unit, UNIT_ITEM_CLEAR_SELF_EVENT, onClearSelfEvent);

    private void onSelMainUnitEvent(UserUnitData unit) => SetMainUnitData(unit);

    private void onCancelSelMainUnitEvent(UserUnitData unit) => ClearAll();

    private void onCancelSelMaterialUnitEvent(UserUnitData unit) => RemoveMaterialUnitData(unit);

    private void onSelMaterialUnitEvent(UserUnitData unit)
    {
        // This tests the present level, not the preview. A unit at level 39 of 40 still takes
        // materials when those already chosen bring it to 40.
        if (!CanGainLevel)
        {
            Toast.Show(LanguageManager.Get("unitBarTopLevel"));
            return;
        }
        materialDataList.Add(unit);
        MarkMaterial(unit);
        ShowMaterialUnit();
    }

    private void MarkMaterial(UserUnitData unit) => unitList.Mark(unit, UnitMark.Material);

    private void RemoveMaterialUnitData(UserUnitData unit) => DropMaterials(material => AreSame(material, unit));

    private void onClearSelfEvent(UserUnitData unit)
    {
        if (AreSame(unit, data)) ClearAll();
        else RemoveMaterialUnitData(unit);
    }

    private void AllowBackIfChosen() => backBtn.AllowIf(data is not null, LanguageManager.Get(NoUnitChosen));

    private void OnBackEvent()
    {
        UiSound.Cancel();
        SetMainUnitData(null);
    }

    /// <summary>
    /// Also runs with a delay during the presentation, where ShowUpDataMovie waits for the empty
    /// list before it shows a new level.
    /// </summary>
    private void ClearMaterialList()
    {
        materialDataList.Clear();
        ShowMaterialUnit();
    }

    private void ShowMaterialUnit()
    {
        Manager.materialIsFull = materialDataList.Count == materialSlots.Count;
        // The sum is built anew each time, because the bonus depends on the main unit's element
        // and so changes with that unit.
        materialExp = materialDataList.Sum(material => Growth.WithElementBonus(material.MaterialExp, SharesElement(material)));
        foreach (var (index, slot) in materialSlots.Index())
        {
            // A material's place in the list is its slot. If the first of three is removed, the
            // others each move up one slot, and the third slot gets null and is emptied.
            var material = materialDataList.ElementAtOrDefault(index);
            slot.Show(material, SharesElement(material), isOpen: CanGainLevel);
        }
        materialHint.SetActive(CanGainLevel && !isComposeing && materialDataList.Count == 0);
        materialCount.Show(materialDataList.Count, materialSlots.Count);
        unitList.ShowPositionsIn(materialDataList);
        // Comes after the sum above, since the preview is made from materialExp.
        SetGetExp();
        ShowGold();
    }

    private bool SharesElement(UserUnitData? material) => material is not null && material.elementalType == data?.elementalType;

    private void SetGetExp()
    {
        // With a unit but no materials, the preview has the unit's own experience. ShowGain then
        // hides the gain because materialExp is 0.
        var preview = data is null ? null : WithMaterials(data);
        if (preview is not null) unitComCp.SetNextUnit(preview);
        gauge.ShowGain(materialExp, preview);
    }

    private UserUnitData WithMaterials(UserUnitData unit)
    {
        // Experience is counted in total, not from the start of the level: 1200 with materials
        // worth 300 gives 1500, and the level is derived from that sum.
        var experience = unit.exp + materialExp;

        // In spite of its name, this returns the level that the unit reaches.
        var level = Store.GetUnitLevelUpNum(unit, experience);
        return unit.Grown(unit.mUnitId, level, experience);
    }

    private void OnEnterComposeEvent()
    {
        if (materialDataList.Exists(material => material.starLevel >= FewestStarsToConfirm))
        {
            // The box with the question has a sound of its own.
            AskPlayer("UnitContainsMoreThan4StarsToSynthesis", Cost, usesUpUnits: true, enterComposeEvent);
            return;
        }
        enterComposeEvent();
        UiSound.Tap();
    }

    private void enterComposeEvent()
    {
        // The labels of the last enhancement stay after it ends, so they have to go before a new
        // one starts.
        cheers.ClearLevelUpStyle();
        // Request takes no arguments, so the ids are put in the manager before Grow, joined like
        // "12,15,20".
        Manager.materialId = string.Join(',', materialDataList.Select(material => material.unitId));
        Grow<UnitComposeApi>(request => request.Request());
    }
}
