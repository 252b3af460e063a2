/*
 * Shows a unit beside the form it evolves into, with the items and gold this takes, and requests
 * the evolution. A tap in the list leads to SetUnitDataEvent, or to ClearUnitDataEvent if the unit
 * was already chosen. SetUnitData builds the preview with EvolvedFormOf and ends in ShowGold,
 * which makes the offer or names the obstacle. Once the player agrees, enterEvolution sends the
 * request, and Present plays the effect and clears the screen.
 */
using static Yorunami.Client.EngineEventType;

namespace Yorunami.Client;

public sealed class UnitEvolutionUI : GrowthScreen
{
    [Wired] public UnitEvolutionContrastPanel uecp = null!;
    [Wired] public UnitEvolutionMaterialUI uemu = null!;

    [Wired] public UnitItem newUnitItem = null!;
    [Wired] public List<NamedItem> propItemList = [];
    [Wired] public Text nowNameTxt = null!, newNameTxt = null!;
    [Wired] public UnitStars nowStars = null!, newStars = null!;

    protected override void OnMoveInComplete() =>
        TutorialViewController.Inst.DoGuide(TutorialViewController.GuidePageType.evolution);

    protected override int sortIndex
    {
        get => UnitTeamManager.GetInstance().sortIndex_unitEvolution;
        set => UnitTeamManager.GetInstance().sortIndex_unitEvolution = value;
    }

    // While a unit is growing, the screen can't be closed.
    protected override bool IsGrowing
    {
        // The manager's flag has the opposite meaning, so both accessors negate it.
        get => !UnitAwakeManager.GetInstance().isCloseEvolutionUI;
        set => UnitAwakeManager.GetInstance().isCloseEvolutionUI = !value;
    }

    private int Cost => Growth.NextFormCost(data!.starLevel);

    /// <summary>
    /// Level and experience carry over, and only the master unit changes. The unit must have its
    /// master data.
    /// </summary>
    public static UserUnitData EvolvedFormOf(UserUnitData unit)
    {
        var evolved = unit.Grown(unit.mUnitData!.mUnitIdAfterEvolution, unit.lv, unit.exp);
        evolved.isEvolution = true;
        return evolved;
    }

    /// <summary>
    /// True for an empty list, so an evolution without listed items can be offered. With 4 of an
    /// item that needs 5, it is false.
    /// </summary>
    public static bool itemIsMeet(List<PropData> items) =>
        items.TrueForAll(item => Store.GetItemNum(item.mItemId) >= item.needNum);

    public void SetUnitData(UserUnitData value)
    {
        // Built before data is assigned, so if this throws, the screen still holds the previous
        // unit.
        var evolved = EvolvedFormOf(value);
        data = value;
        uecp.SetData(value);
        nowUnitItem.SetUnitData(value);
        newUnitItem.SetUnitData(evolved);
        nowNameTxt.Value = value.name;
        newNameTxt.Value = evolved.name;
        nowStars.Show(value);
        newStars.Show(evolved);
        ShowGold();
    }

    public override void ClearAll()
    {
        base.ClearAll();
        newUnitItem.Clear();
        uecp.ClearAll();
        uemu.Close();
    }

    protected override void Choose(UserUnitData unit) => SetUnitDataEvent(unit);

    protected override string? ObstacleOf(UserUnitData unit) => UnitObstacles.ToEvolving(unit);

    protected override void MarkList() => unitList.SetSingleItemSel(data);

    protected override void ShowGold()
    {
        // Runs without a unit too: the list is then empty, which clears the item slots.
        var needed = NeededItems();
        ShowNeedProp(needed);
        if (data is null) OfferNothing(NoUnitChosen);
        else Offer(Cost, obstacleKey: itemIsMeet(needed) ? null : "jinhuashuchaibuzu");
    }

    protected override void Present(UserUnitData grown)
    {
        EngineLog.QuietWarning("<color=#00FF00>进化界面收到魔灵更新事件</color>");

        // The preview of the new form already has all that the presentation shows.
        Owner.Add<UnitEvolution>().SetUnit(data!, newUnitItem.data!);

        // The screen is cleared only once the effect covers it, or the player would see both forms
        // vanish. The effect has been given both units by then.
        Delay(ClearAll, GrowthEffect.SecondsUntilScreenIsCovered);
    }

    private void OnListUnitTapped(UserUnitData unit)
    {
        if (AreSame(unit, data)) HandleAndPost(unit, UNIT_EVOLUTION_CANCELSEL_ITEM, ClearUnitDataEvent);
        else HandleAndPost(unit, UNIT_EVOLUTION_SELECTED_ITEM, SetUnitDataEvent);
    }

    private void OnChosenUnitTapped(UserUnitData unit) => HandleAndPost(unit, UNIT_ITEM_CLEAR_SELF_EVENT, ClearSelfEvent);

    private void SetUnitDataEvent(UserUnitData unit)
    {
        SetUnitData(unit);
        // Follows SetUnitData, because the selection in the list is taken from data.
        MarkList();
    }

    private void ClearUnitDataEvent(UserUnitData unit) => ClearAll();

    private void ClearSelfEvent(UserUnitData unit) => ClearAll();

    private void ShowNeedProp(List<PropData> needed)
    {
        // Slots beyond the needed items get null and look vacant: with 3 items and 5 slots, the
        // last two.
        foreach (var (index, slot) in propItemList.Index()) slot.Show(needed.ElementAtOrDefault(index), showsNeededNumber: true);
    }

    // If the evolution isn't in the table, the list is empty, and the server decides.
    private List<PropData> NeededItems()
    {
        if (data?.mUnitData is not { mUnitEvolutionId: var id }) return [];
        var evolution = MasterDataManage.GetMasterData<MUnitEvolution>(id);
        if (evolution is null) EngineLog.Warning($"没有找到进化对应的M数据! ==>{id}");
        return evolution?.itemList ?? [];
    }

    private void OnOpenBagEvent()
    {
        UiSound.Select();
        uemu.Open();
    }

    private void OnEnterEvolution() => AskPlayer("quedingyaojinghuaunit", Cost, usesUpUnits: false, enterEvolution);

    private void enterEvolution() => Grow<UnitEvolutionApi>(request => request.Request(data!.unitId));
}
