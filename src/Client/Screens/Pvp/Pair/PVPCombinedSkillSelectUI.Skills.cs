namespace Yorunami.Client;

// The union skills to choose from, and the chosen one.
public sealed partial class PVPCombinedSkillSelectUI
{
    private const float Faded = 0.4f;

    [Wired] public SceneObject skillCont = null!, skillMsgCont = null!, hint = null!, noSkills = null!;

    /// <summary>The place of <see cref="skillCont"/> where there is only one skill.</summary>
    [Wired] public SceneObject onlySkill = null!;

    [Wired] public Text skillNameTxt = null!, skillDescTxt = null!;

    /// <summary>For the members of the chosen skill.</summary>
    [Wired] public List<UnitItem> skillUnitList = [];

    // The own team, and the partner's leader.
    private List<UserUnitData> unitDataList = [];

    public List<UnitCombinedSkillItem> itemList { get; } = [];

    /// <summary>The chosen skill.</summary>
    public UnionSkillData? oldData { get; private set; }

    public void SetDataList(List<UserUnitData>? units)
    {
        ClearAll();
        unitDataList = units ?? [];
        ownStand.Show(unitDataList.FirstOrDefault()?.structureData);
        var skills = MasterDataManage.GetUnionSkillBreakDownList(unitDataList).OrderBy(skill => skill.isFriend).ToList();
        var (card, place) = skills.Count == 1
            ? (PrefabPaths.PVP_UNION_POSTER_PATH, onlySkill)
            : (PrefabPaths.PVP_UNION_CHOICE_PATH, skillCont);
        foreach (var skill in skills)
        {
            var item = ResoucesManage.LoadPrefab<UnitCombinedSkillItem>(card, place)!;
            (item.Owner.Name, item.showType) = ($"UnitCombinedSkillItem{itemList.Count}", unitComSkillType.Ordinary);
            item.SetData(skill);
            item.Tapped.Add(OnUnionTapped);
            itemList.Add(item);
        }

        noSkills.SetActive(itemList.Count == 0);
        SetUnionSkillData(null);
    }

    public void ClearAll()
    {
        GameUtilTool.ClearChild(skillCont, isImmediate: true);
        GameUtilTool.ClearChild(onlySkill, isImmediate: true);
        itemList.Clear();
    }

    // What has been chosen for good stays bright, and the others fade.
    private void MarkChoice(bool isFinal)
    {
        foreach (var item in itemList)
        {
            var isChosen = item.IsThisData(oldData);
            item.arrowBorder?.SetActive(isFinal && isChosen);
            item.Owner.GetOrAdd<AlphaGroup>().Alpha = isFinal && !isChosen ? Faded : 1;
        }
    }

    private void OnUnionTapped(UnitCombinedSkillItem item)
    {
        if (item.isSel) Decide(item.data!, EngineEventType.UNIT_COMBINED_SKILL_CANCELSEL, OnCombinedSkillCancelSelEvent);
        else Decide(item.data!, EngineEventType.UNIT_COMBINED_SKILL_SELECTED, OnCombinedSkillSelectedEvent);
    }

    private void OnCombinedSkillSelectedEvent(UnionSkillData skill)
    {
        SetUnionSkillData(skill);
        ownStand.Play(FigureStates.Magic);
        partnerStand.Play(FigureStates.Magic);
    }

    private void OnCombinedSkillCancelSelEvent(UnionSkillData skill) => SetUnionSkillData(null);

    // With nothing to choose there is nothing to wait for.
    private void SetUnionSkillData(UnionSkillData? skill)
    {
        oldData = skill;
        itemList.ForEach(item => item.SetSel(item.IsThisData(skill)));
        selBtn.AllowIf(skill is not null || itemList.Count == 0, LanguageManager.Get("pvpChooseUnion"));
        skillMsgCont.SetActive(skill is not null);
        hint.SetActive(skill is null && itemList.Count > 0);
        var record = skill?.skillData?.unitSkill;
        (skillNameTxt.Value, skillDescTxt.Value) = (record?.name ?? "", record?.description ?? "");
        foreach (var (place, icon) in skillUnitList.Index())
        {
            var member = skill?.userUnitList.ElementAtOrDefault(place);
            icon.Owner.SetActive(member is not null);
            icon.SetUnitData(member);
        }
    }
}
