/*
 * Lets the player pick a main unit and a material from one list, previews the awakened form, and
 * sends the request once the player agrees. Taps on the list or on a chosen unit go through
 * HandleAndPost to small handlers, which end in SetMainUnitData, SetMaterialUnitData or ClearAll.
 * The two setters keep the list marks, the preview and the scene in step, and ShowGold then
 * decides whether awakening is offered. They also copy the choice to UnitAwakeManager, which must
 * hold both units before enterAwake sends its request.
 */
using static Yorunami.Client.EngineEventType;

namespace Yorunami.Client;

/// <summary>
/// The screen for awakening. A unit at its top level gets another star and begins again at level 1. Another unit of its kind is
/// used up for this, or a daruma.
/// </summary>
public sealed class UnitAwakeUI : GrowthScreen
{
    [Wired] public UnitItem newUnitItem = null!, materialUnitItem = null!;
    [Wired] public UnitAwakeContrastPanel unitACP = null!;
    [Wired] public AwakeningScene scene = null!;

    /// <summary>The unit's last form, after all awakenings and evolutions that are still to come.</summary>
    [Wired] public UnitItem lastUnitItem = null!;

    [Wired] public SceneObject lastFormSection = null!;

    /// <summary>The text in the place of the material. It asks for one, or says that the player has none.</summary>
    [Wired] public Text prompt = null!;

    public UserUnitData? materialData { get; private set; }

    protected override void OnMoveInComplete() =>
        TutorialViewController.Inst.DoGuide(TutorialViewController.GuidePageType.awake);

    protected override int sortIndex
    {
        get => UnitTeamManager.GetInstance().sortIndex_unitAwake;
        set => UnitTeamManager.GetInstance().sortIndex_unitAwake = value;
    }

    // While a unit is growing, the screen can't be closed.
    protected override bool IsGrowing { get => !Manager.isCloseAwakeUI; set => Manager.isCloseAwakeUI = !value; }

    private static UnitAwakeManager Manager => UnitAwakeManager.GetInstance();

    /// <summary>
    /// The query runs anew at each use, so it follows the current list and the current main unit,
    /// which can't be its own material.
    /// </summary>
    private IEnumerable<UserUnitData> Materials =>
        unitList.Units.Where(unit => unitList.CanChoose(unit) && !AreSame(unit, data));

    /// <summary>
    /// Needs a main unit, which is why ShowGold tests data for null before it reads this.
    /// </summary>
    private int Cost => Growth.NextFormCost(data!.starLevel);

    public static UserUnitData AwakenedFormOf(UserUnitData unit)
    {
        var awakened = unit.Grown(unit.mUnitData!.mUnitIdAfterAwake, level: 1, experience: 0);
        // True when the awakened form has no evolution after it: an id of 0 gives true, while any
        // other id, or missing master data, gives false.
        awakened.isEvolution = awakened.mUnitData is { mUnitIdAfterEvolution: 0 };
        return awakened;
    }

    public void SetMainUnitData(UserUnitData value)
    {
        var awakened = AwakenedFormOf(value);
        // Has to be set before MarkList and ShowGold below, since both read it.
        data = value;
        Manager.unitAwakeData_Main = value;
        unitACP.SetData(value);
        nowUnitItem.SetUnitData(value);
        newUnitItem.SetUnitData(awakened);
        newUnitItem.isNewIcon?.SetActive(!Store.HasHeld(awakened.mUnitData));
        ShowLastForm(awakened.mUnitData!);
        scene.ShowUnit(value, awakened);
        MarkList();
        ShowGold();
    }

    public void SetMaterialUnitData(UserUnitData? value)
    {
        // The old material must lose its mark while materialData still refers to it; after the
        // next line it could no longer be found.
        unitList.ClearUnitItemSel(materialData);
        materialData = value;
        Manager.unitAwakeData_Material = value;
        unitList.Mark(value, UnitMark.Material);
        materialUnitItem.SetUnitData(value);
        scene.ShowMaterial(value);
        ShowGold();
    }

    public override void ClearAll()
    {
        base.ClearAll();
        SetMaterialUnitData(null);
        Manager.ClearAll();
        newUnitItem.Clear();
        unitACP.ClearAll();
        scene.ShowUnit(null, null);
        unitList.RefreshListOfAwake();
    }

    protected override void Choose(UserUnitData unit) => SetMainUnitData(unit);

    protected override string? ObstacleOf(UserUnitData unit) => UnitObstacles.ToAwakening(unit);

    protected override void MarkList()
    {
        unitList.RefreshListOfAwake();
        unitList.SetSingleItemSel(data);
        unitList.Mark(materialData, UnitMark.Material);
    }

    protected override void ShowGold()
    {
        // The order matters: without a main unit there is neither a cost nor a set of possible
        // materials, and without a material there is nothing to pay for yet.
        if (data is null) OfferNothing(NoUnitChosen);
        else if (materialData is null) AskForMaterial();
        else Offer(Cost);
    }

    protected override void DropMaterials(Predicate<UserUnitData> isGone)
    {
        // The test comes from the caller, so this serves for units that have left the list as well
        // as for a single one, as in onClearItemEvent.
        if (materialData is not null && isGone(materialData)) SetMaterialUnitData(null);
    }

    protected override void Present(UserUnitData grown)
    {
        var presentation = Owner.Add<UnitAwakeEffect>();

        // The preview of the new form already has all that the presentation shows.
        var awakened = newUnitItem.data!;
        presentation.SetUnitData(awakened);
        if (awakened.structureData is { } structure) presentation.SetUnitStructureList(structure);

        // The choice is cleared late, so that the screen doesn't empty before the effect covers
        // it.
        Delay(ClearAll, GrowthEffect.SecondsUntilScreenIsCovered);
    }

    private static MUnit? FormAfter(MUnit form)
    {
        // Awakening goes before evolution. With ids 0 and 40 the next form is 40; with 30 and 40
        // it is 30. When the lookup finds nothing, the result is null and the walk in ShowLastForm
        // ends.
        var id = form.mUnitIdAfterAwake != 0 ? form.mUnitIdAfterAwake : form.mUnitIdAfterEvolution;
        return MasterDataManage.GetMasterData<MUnit>(id);
    }

    private void ShowLastForm(MUnit awakened)
    {
        // Follows the chain to its end. If B leads to C and C to nothing, starting at B gives C
        // and shows the section, while starting at C stays there and hides it.
        var last = awakened;
        while (FormAfter(last) is { } next) last = next;
        lastFormSection.SetActive(last != awakened);
        lastUnitItem.SetUnitData(UserUnitData.Preview(last.id));

        // With 0, no level is shown.
        lastUnitItem.SetLevel(0);
    }

    private void AskForMaterial()
    {
        // Decides both the prompt and the reason for offering nothing: either a material is still
        // to be chosen, or the player has no unit that could serve.
        var hasMaterials = Materials.Any();
        prompt.Value = LanguageManager.Get(hasMaterials ? "growthChooseMaterial" : "growthNobodyYet");
        OfferNothing(hasMaterials ? NoMaterialChosen : "unitBarNoKin");
    }

    private void OnListUnitTapped(UserUnitData unit)
    {
        // The chosen units are tested first, so a second tap takes a choice back. With A as main
        // unit and B as material, tapping A clears everything, tapping B drops just the material,
        // and tapping C puts C in B's place.
        if (AreSame(unit, data)) HandleAndPost(unit, UNIT_AWAKE_CANCELSEL_MAIN_ITEM, onCancelMainUnitEvent);
        else if (AreSame(unit, materialData)) HandleAndPost(unit, UNIT_AWAKE_CANCELSEL_MATERIAL_ITEM, onCancelMaterialUnitEvent);
        else if (data is null) HandleAndPost(unit, UNIT_AWAKE_SELECTED_MAIN_ITEM, onSelMainUnitEvent);
        else HandleAndPost(unit, UNIT_AWAKE_SELECTED_MATERIAL_ITEM, onSelMaterialUnitEvent);
    }

    private void OnChosenUnitTapped(UserUnitData unit) => HandleAndPost(unit, UNIT_ITEM_CLEAR_SELF_EVENT, onClearItemEvent);

    private void onSelMainUnitEvent(UserUnitData unit)
    {
        // Comes first because Materials leaves out the current main unit.
        SetMainUnitData(unit);

        // The units that could be used up may be far away in the list.
        var first = Materials.FirstOrDefault();
        // The list stays where it is if at least one possible material is already in sight.
        if (first is not null && !Materials.Any(unitList.IsInSight)) unitList.Centre(first);
    }

    private void onCancelMainUnitEvent(UserUnitData unit) => ClearAll();

    private void onSelMaterialUnitEvent(UserUnitData unit) => SetMaterialUnitData(unit);

    private void onCancelMaterialUnitEvent(UserUnitData unit) => SetMaterialUnitData(null);

    private void onClearItemEvent(UserUnitData unit)
    {
        // Without its main unit the material has no purpose, so both go; otherwise the main unit
        // stays.
        if (AreSame(unit, data)) ClearAll();
        else DropMaterials(material => AreSame(material, unit));
    }

    private void OnEnterAwakeEvent() =>
        AskPlayer("AsMaterialUnitWillDisappearDoYouWantToBeSynthesized", Cost, usesUpUnits: true, enterAwake);

    private void enterAwake()
    {
        EngineLog.QuietWarning("Enter Awake!");

        // The request finds the chosen units in UnitAwakeManager.
        Grow<UnitAwakeApi>(request => request.Request());
    }
}
