namespace Yorunami.Client;

// Whom the list's screen has chosen, and who can't be.
public abstract partial class UnitListBase
{
    private readonly Dictionary<int, UnitMark> marks = [];
    private List<int?> places = [];

    public List<UserUnitData>? selUnitList { get; private set; }

    /// <summary>The item types whose icons <see cref="SetSelUnitList"/> marks.</summary>
    protected abstract bool MarksChosen { get; }

    // An icon that was scrolled away may come back as it was.
    protected IEnumerable<UnitItem> AllIcons => Rows.All.OfType<UnitItem>();

    public bool CanChoose(UserUnitData unit) => BarOf(unit) is null;

    public bool IsMarked(UserUnitData unit) => marks.ContainsKey(unit.unitId);

    /// <summary>Marks the unit wherever it stands, and in every later list.</summary>
    public void Mark(UserUnitData? unit, UnitMark mark)
    {
        if (unit is null) return;
        if (mark == UnitMark.None) marks.Remove(unit.unitId);
        else marks[unit.unitId] = mark;
        foreach (var icon in AllIcons)
            if (icon.Shows(unit)) ShowMark(icon);
    }

    /// <summary>Marks these units and no others. In a team list they show their places.</summary>
    public void SetSelUnitList(List<UserUnitData> units)
    {
        selUnitList = units;
        if (!MarksChosen) return;
        marks.Clear();
        foreach (var unit in units) marks[unit.unitId] = itemType.ChosenMark;
        ShowPlaces(itemType == UnitItemType.UnitTeam ? units : []);
    }

    /// <summary>Numbers those of these units that are marked, from 1; none stands for an empty place.</summary>
    public void ShowPlaces(IEnumerable<UserUnitData?> units)
    {
        places = [.. units.Select(unit => unit?.unitId)];
        foreach (var icon in AllIcons) ShowMark(icon);
    }

    public void ClearUnitItemSel(UserUnitData? unit) => Mark(unit, UnitMark.None);

    public void ClearAllItemSel()
    {
        marks.Clear();
        foreach (var icon in AllIcons) ShowMark(icon);
    }

    /// <summary>Judges all units anew, once another one, or none, is to be enhanced.</summary>
    public void RefreshListOfCompose() => ShowMasks();

    /// <summary>Judges all units anew, once another one, or none, is to be awakened.</summary>
    public void RefreshListOfAwake() => ShowMasks();

    /// <summary>The language key of what keeps the unit from being chosen, if anything does.</summary>
    protected virtual string? BarOf(UserUnitData unit) => itemType switch
    {
        UnitItemType.UnitEvolutionList => UnitBars.FromEvolving(unit),
        UnitItemType.UnitComposeList => BarFromGrowth(
            unit, UnitComposeManager.GetInstance().unitComposeData_Main, UnitBars.FromEnhancing, _ => BarFromBeingMaterial(unit)),
        UnitItemType.UnitAwakeList => BarFromGrowth(
            unit, UnitAwakeManager.GetInstance().unitAwakeData_Main, BarFromAwakening,
            main => UnitBars.FromAwakeningAnother(unit, main) ?? BarFromBeingMaterial(unit)),
        _ => null,
    };

    protected abstract string? BarFromAwakening(UserUnitData unit);

    protected abstract string? BarFromBeingMaterial(UserUnitData unit);

    // Until a main unit is chosen every unit is judged as one; from then on all others are judged as its material.
    private static string? BarFromGrowth(
        UserUnitData unit, UserUnitData? main, Func<UserUnitData, string?> asMain, Func<UserUnitData, string?> asMaterialOf)
    {
        if (main is null) return asMain(unit);
        var bar = asMaterialOf(main);
        return bar is not null && main.unitId == unit.unitId ? asMain(unit) : bar;
    }

    private void ShowMark(UnitItem icon)
    {
        icon.Mark(marks.GetValueOrDefault(icon.unitId));
        if (icon.isSel) icon.SetPlace(places.IndexOf(icon.unitId) + 1);
    }

    private void ShowMasks()
    {
        foreach (var icon in AllIcons) ShowMask(icon);
    }

    private void ShowMask(UnitItem icon)
    {
        if (icon.data is not { } unit) return;
        if (itemType == UnitItemType.UnitIndexItem)
        {
            icon.SetUnitIndexMask(!DataManage.GetInstance().HasHeld(unit.mUnitData));
            return;
        }
        icon.MaskReason = BarOf(unit);
        icon.SetMaskStyle(icon.MaskReason is not null);
    }
}
