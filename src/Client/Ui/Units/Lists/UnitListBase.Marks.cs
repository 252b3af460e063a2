namespace Yorunami.Client;

public abstract partial class UnitListBase
{
    private readonly Dictionary<int, UnitMark> marks = [];

    // The ids of the units whose icons show a number, such as the unit's position in a team. The first id has the number 1.
    // Null stands for an empty position.
    private List<int?> positions = [];

    public List<UserUnitData>? selUnitList { get; private set; }

    /// <summary>Whether <see cref="SetSelUnitList"/> marks the units in this kind of list.</summary>
    protected abstract bool MarksChosen { get; }

    /// <summary>
    /// All icons, even those that were scrolled out of sight. When such an icon comes back, it may not be filled anew. So its
    /// marks have to be kept up to date.
    /// </summary>
    protected IEnumerable<UnitItem> AllIcons => Rows.AllWithSpares.OfType<UnitItem>();

    public bool CanChoose(UserUnitData unit) => ObstacleOf(unit) is null;

    public bool IsMarked(UserUnitData unit) => marks.ContainsKey(unit.unitId);

    /// <summary>The mark stays when other units are listed.</summary>
    public void Mark(UserUnitData? unit, UnitMark mark)
    {
        if (unit is null) return;

        if (mark == UnitMark.None) marks.Remove(unit.unitId);
        else marks[unit.unitId] = mark;
        foreach (var icon in AllIcons)
        {
            if (icon.Shows(unit)) ShowMark(icon);
        }
    }

    /// <summary>Marks only these units as chosen. In a list for teams, their icons also show their places in the team.</summary>
    public void SetSelUnitList(List<UserUnitData> units)
    {
        selUnitList = units;
        if (!MarksChosen) return;
        marks.Clear();
        foreach (var unit in units) marks[unit.unitId] = itemType.ChosenMark;
        ShowPositionsIn(itemType == UnitItemType.UnitTeam ? units : []);
    }

    public void ShowPositionsIn(IEnumerable<UserUnitData?> units)
    {
        positions = [.. units.Select(unit => unit?.unitId)];
        foreach (var icon in AllIcons) ShowMark(icon);
    }

    public void ClearUnitItemSel(UserUnitData? unit) => Mark(unit, UnitMark.None);

    public void ClearAllItemSel()
    {
        marks.Clear();
        foreach (var icon in AllIcons) ShowMark(icon);
    }

    /// <summary>Updates which units can be chosen, after the unit that shall be enhanced has changed.</summary>
    public void RefreshListOfCompose() => ShowMasks();

    /// <summary>Updates which units can be chosen, after the unit that shall be awakened has changed.</summary>
    public void RefreshListOfAwake() => ShowMasks();

    /// <summary>The language key of the reason why the unit can't be chosen, or null if it can.</summary>
    protected virtual string? ObstacleOf(UserUnitData unit) => itemType switch
    {
        UnitItemType.UnitEvolutionList => UnitObstacles.ToEvolving(unit),
        UnitItemType.UnitComposeList => ObstacleInComposeList(unit),
        UnitItemType.UnitAwakeList => ObstacleInAwakeList(unit),
        _ => null,
    };

    protected abstract string? ObstacleToAwakening(UserUnitData unit);

    protected abstract string? ObstacleToBeingMaterial(UserUnitData unit);

    // In the lists for enhancing and awakening, the player first chooses the main unit, which shall grow, and then the material:
    // the units that are used up for it.
    private string? ObstacleInComposeList(UserUnitData unit)
    {
        var asMain = UnitObstacles.ToEnhancing(unit);
        var main = UnitComposeManager.GetInstance().unitComposeData_Main;
        return main is null ? asMain : ObstacleBesideMain(main, unit, asMain, asMaterial: ObstacleToBeingMaterial(unit));
    }

    private string? ObstacleInAwakeList(UserUnitData unit)
    {
        var asMain = ObstacleToAwakening(unit);
        if (UnitAwakeManager.GetInstance().unitAwakeData_Main is not { } main) return asMain;

        var asMaterial = UnitObstacles.ToBeingUsedToAwaken(main, unit) ?? ObstacleToBeingMaterial(unit);
        return ObstacleBesideMain(main, unit, asMain, asMaterial);
    }

    private static string? ObstacleBesideMain(UserUnitData main, UserUnitData unit, string? asMain, string? asMaterial)
    {
        var isMain = main.unitId == unit.unitId;
        if (!isMain) return asMaterial;

        // A tap on the main unit takes back its choice, unless the unit could now be neither main unit nor material.
        var couldBeMaterial = asMaterial is null;
        return couldBeMaterial ? null : asMain;
    }

    private void ShowMark(UnitItem icon)
    {
        icon.Mark(marks.GetValueOrDefault(icon.unitId));

        // For a unit without a position this is 0, and the icon shows no number.
        if (icon.isSel) icon.SetPlace(positions.IndexOf(icon.unitId) + 1);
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

        icon.MaskReason = ObstacleOf(unit);
        icon.SetMaskStyle(icon.MaskReason is not null);
    }
}
