/*
 * Builds a card for each union skill that the pair's units make possible, and keeps the player's
 * choice among them. SetDataList fills the cards and starts without a choice. A tap on a card
 * leads through OnUnionTapped to one of two handlers, which both end in SetUnionSkillData. That
 * method alone writes oldData, and it brings the cards, the button and the description into line
 * with it. When the choosing ends, OnSelectedSkillEvent reads oldData and MarkChoice shows the
 * result on the cards.
 */
namespace Yorunami.Client;

public sealed partial class PVPCombinedSkillSelectUI
{
    private const float FadedAlpha = 0.4f;

    [Wired] public SceneObject skillCont = null!, skillMsgCont = null!, hint = null!, noSkills = null!;

    /// <summary>
    /// The place for the card if there is only one skill to choose. Several cards are in <see cref="skillCont"/>.
    /// </summary>
    [Wired] public SceneObject onlySkill = null!;

    [Wired] public Text skillNameTxt = null!, skillDescTxt = null!;

    [Wired] public List<UnitItem> skillUnitList = [];

    // The units of the player's own team, and the partner's leader.
    private List<UserUnitData> unitDataList = [];

    public List<UnitCombinedSkillItem> itemList { get; } = [];

    /// <summary>The chosen skill, or null.</summary>
    public UnionSkillData? oldData { get; private set; }

    public void SetDataList(List<UserUnitData>? units)
    {
        // Without this, a second call would add its cards to the earlier ones, and itemList.Count
        // would be wrong below.
        ClearAll();
        unitDataList = units ?? [];
        ownStand.Show(unitDataList.FirstOrDefault()?.structureData);

        // Skills in which the partner's leader takes part come last.
        var skills = MasterDataManage.GetUnionSkillBreakDownList(unitDataList).OrderBy(skill => skill.isFriend).ToList();
        var isOnlyOne = skills.Count == 1;
        var card = isOnlyOne ? PrefabPaths.PVP_UNION_POSTER_PATH : PrefabPaths.PVP_UNION_CHOICE_PATH;
        var place = isOnlyOne ? onlySkill : skillCont;
        foreach (var skill in skills)
        {
            var item = ResoucesManage.LoadPrefab<UnitCombinedSkillItem>(card, place)!;
            item.Owner.Name = $"UnitCombinedSkillItem{itemList.Count}";
            item.showType = unitComSkillType.Ordinary;
            item.SetData(skill);
            item.Tapped.Add(OnUnionTapped);
            itemList.Add(item);
        }

        noSkills.SetActive(itemList.Count == 0);
        // This comes after the loop because the button and the hint depend on whether itemList has
        // any cards.
        SetUnionSkillData(null);
    }

    public void ClearAll()
    {
        GameUtilTool.ClearChild(skillCont, isImmediate: true);
        GameUtilTool.ClearChild(onlySkill, isImmediate: true);
        itemList.Clear();
    }

    private void MarkChoice(bool isFinal)
    {
        foreach (var item in itemList)
        {
            var isChosen = item.IsThisData(oldData);
            // Nothing fades while the choice is open. With three cards and the second one chosen,
            // the final alphas are 0.4, 1 and 0.4.
            var isFaded = isFinal && !isChosen;
            item.arrowBorder?.SetActive(isFinal && isChosen);
            item.Owner.GetOrAdd<AlphaGroup>().Alpha = isFaded ? FadedAlpha : 1;
        }
    }

    private void OnUnionTapped(UnitCombinedSkillItem item)
    {
        // Nothing in the game listens to these two events.
        if (item.isSel) HandleAndPost(item.data!, EngineEventType.UNIT_COMBINED_SKILL_CANCELSEL, OnCombinedSkillCancelSelEvent);
        else HandleAndPost(item.data!, EngineEventType.UNIT_COMBINED_SKILL_SELECTED, OnCombinedSkillSelectedEvent);
    }

    private void OnCombinedSkillSelectedEvent(UnionSkillData skill)
    {
        SetUnionSkillData(skill);
        ownStand.Play(FigureStates.Magic);
        partnerStand.Play(FigureStates.Magic);
    }

    private void OnCombinedSkillCancelSelEvent(UnionSkillData skill) => SetUnionSkillData(null);

    private void SetUnionSkillData(UnionSkillData? skill)
    {
        oldData = skill;
        itemList.ForEach(item => item.SetSel(item.IsThisData(skill)));

        // Where there is no skill to choose, the player can go on without one.
        var isMissing = skill is null && itemList.Count > 0;
        // This holds back only the button. The countdown calls OnSelectedSkillEvent directly, so
        // the time can still run out with nothing chosen.
        selBtn.AllowIf(!isMissing, LanguageManager.Get("pvpChooseUnion"));
        hint.SetActive(isMissing);

        skillMsgCont.SetActive(skill is not null);
        var record = skill?.skillData?.unitSkill;
        skillNameTxt.Value = record?.name ?? "";
        skillDescTxt.Value = record?.description ?? "";
        foreach (var (place, icon) in skillUnitList.Index())
        {
            // Null for a place beyond the skill's units, or when no skill is chosen. With two
            // units and four icons, places 2 and 3 are hidden.
            var member = skill?.userUnitList.ElementAtOrDefault(place);
            icon.Owner.SetActive(member is not null);
            icon.SetUnitData(member);
        }
    }
}
