namespace Yorunami.Client;

/// <summary>A list of the union skills that some units can form.</summary>
public abstract class UnionSkillShelf : Component
{
    /// <summary>All filters with their labels. The filter whose type is null lets every skill through.</summary>
    protected static readonly (string Label, ESkillType? Type)[] EveryFilter =
    [
        ("すべて", null), ("攻撃", ESkillType.ATTACK), ("防御", ESkillType.DEFENSE), ("回復", ESkillType.RESTORE),
        ("バフ", ESkillType.BUFF), ("デバフ", ESkillType.DEBUFF),
    ];

    [Wired] public SceneObject skillCont = null!;
    public Text? typeTxt, countTxt;

    public SceneObject? emptyNote, filteredNote;
    public string itemPath = PrefabPaths.UNIT_COMBINED_SKILL_ITEM_PATH;

    public Signal<UnitCombinedSkillItem> Tapped { get; } = new();

    public List<UserUnitData> unitDataList { get; private set; } = [];

    /// <summary>All union skills that the units can form, or null if there are no units.</summary>
    public List<UnionSkillData>? unionSkillBreakDownList { get; private set; }

    /// <summary>The union skills that the filter lets through.</summary>
    public List<UnionSkillData> showSkillList { get; private set; } = [];
    public List<UnitCombinedSkillItem> itemList { get; private set; } = [];

    public List<UnionSkillData?>? selectedSkillList { get; private set; }

    /// <summary>The index of the filter in <see cref="Filters"/>.</summary>
    public int showTypeIndex { get; protected set; }

    protected virtual IReadOnlyList<(string Label, ESkillType? Type)> Filters => EveryFilter;

    protected abstract unitComSkillType ItemType { get; }

    public void ShowNextTypeSkillList() => RefreshShowSkillList((showTypeIndex + 1) % Filters.Count);

    public void RefreshShowSkillList(int filter)
    {
        if (unionSkillBreakDownList is null) return;
        showTypeIndex = filter;
        Rebuild();
        EngineLog.QuietWarning($"UnionSkillNum : {unionSkillBreakDownList.Count}");
        EngineLog.QuietWarning($"ShowUnionSkillNum : {showSkillList.Count}");
    }

    /// <summary>Marks these skills and no others. They stay marked when the filter changes.</summary>
    public void SetSkillSelList(List<UnionSkillData?>? skills)
    {
        selectedSkillList = skills;
        foreach (var item in itemList) item.SetSel(skills?.Exists(item.IsThisData) == true);
    }

    /// <summary>Takes the marks away, but keeps <see cref="selectedSkillList"/>.</summary>
    public void ClearAllSkillSel() => itemList.ForEach(item => item.SetSel(false));

    public void SetSkillSel(UnionSkillData? skill)
    {
        if (skill is null) return;
        itemList.Find(item => item.IsThisData(skill))?.SetSel(true);
        selectedSkillList?.Add(skill);
    }

    public void CancelSelSkill(UnionSkillData? skill)
    {
        itemList.ForEach(item => item.CancelSel(skill));
        selectedSkillList?.RemoveAll(selected => selected?.IsSame(skill) == true);
    }

    public void ClearAll()
    {
        foreach (var child in skillCont.Children) child.DestroyNow();
        itemList = [];
    }

    protected void Offer(List<UserUnitData> units)
    {
        unitDataList = units;
        unionSkillBreakDownList = units.Count == 0 ? null : MasterDataManage.GetUnionSkillBreakDownList(units);

        // Without units there is nothing to filter, but the old skills have to leave the list.
        if (unionSkillBreakDownList is null) Rebuild();
        else RefreshShowSkillList(showTypeIndex);
    }

    /// <summary>Whether the list can have this union skill at all, whatever the filter.</summary>
    protected virtual bool Fits(UnionSkillData skill) => true;

    private void Rebuild()
    {
        ClearAll();
        var (label, type) = Filters[showTypeIndex];
        var fitting = unionSkillBreakDownList?.FindAll(Fits) ?? [];
        showSkillList = fitting.FindAll(skill => type is null || skill.skillData?.unitSkill?.skillType == type);
        showSkillList.ForEach(AddItem);
        SetSkillSelList(selectedSkillList);
        typeTxt?.Value = label;
        countTxt?.Value = $"{showSkillList.Count}";
        emptyNote?.SetActive(fitting.Count == 0);
        filteredNote?.SetActive(fitting.Count > 0 && showSkillList.Count == 0);
    }

    private void AddItem(UnionSkillData skill)
    {
        var item = ResoucesManage.LoadPrefab<UnitCombinedSkillItem>(itemPath, skillCont)!;

        // The tutorial finds the items by these names.
        item.Owner.Name = $"UnitCombinedSkillItem{itemList.Count}";
        item.showType = ItemType;
        item.SetData(skill);
        item.Tapped.Add(Tapped.Invoke);
        item.Owner.Find("stripe")?.SetActive(itemList.Count % 2 == 0);
        itemList.Add(item);
    }
}
