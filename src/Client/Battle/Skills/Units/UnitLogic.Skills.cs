namespace Yorunami.Client;

// The unit's skills, the one it has chosen, and the seals on them.
public abstract partial class UnitLogic
{
    private List<SkillData> skillList = [];

    /// <summary>The skill chosen for the next action, by whoever decides that one: the player, the battle or a taunt.</summary>
    public SkillLogic? currentSkill { get; set; }

    /// <summary>
    /// The skill that the player has reserved for the unit's turns in semi-automatic mode. Only the player's choices change it.
    /// </summary>
    public SkillData? ReservedSkill => skillList.Find(static skill => skill.isBespeak);

    /// <summary>The position of the ordinary attack.</summary>
    public int defaultSkillIndex { get; set; }

    /// <summary>Only the first skill may strike.</summary>
    public bool isSeal { get; private set; }

    /// <summary>No skill may strike.</summary>
    public bool isSeaAttack { get; private set; }

    public List<SkillData> UnitSkillList() => skillList;

    /// <summary>Builds the skills from the unit's record. In mid-battle the choices and the bar go over to the new ones.</summary>
    public void InitSkill()
    {
        var reserved = ReservedSkill;
        skillList = [.. (unitData.skills ?? []).Select((record, position) => new SkillData(record, position, elementalType))];
        if (unitData.mUnemyData is { } enemy) skillList.ForEach(skill => skill.rate = enemy.RateOf(skill.mSkillData));
        if (skillList.Count > 0)
        {
            Log.Warning(unitData.mUnitId, "  ", unitData.mUnemyData, "  ", unitData.mUnitData);
            DiscLogic.StrengthenSkills(unitData, skillList);
        }

        defaultSkillIndex = skillList is [{ mSkillData: MPassiveSkill }, ..] ? 1 : 0;
        currentSkill = currentSkill is { skillData: var chosen } ? GetSkill(chosen.skillIndex) : null;
        skillList.ElementAtOrDefault(reserved?.skillIndex ?? -1)?.SetBespeak(true);

        RefreshSkillBar();
    }

    public abstract void ShowSkills(bool forced);

    /// <summary>Chooses the skill for the next action; -1 drops the choice.</summary>
    public abstract void SelectSkill(int position);

    public abstract void SetBespeak(SkillData skillData, bool isBespeak);

    /// <summary>A new logic for the active skill at a position. The choice stays as it is.</summary>
    public virtual SkillLogic? GetSkill(int position) =>
        skillList.ElementAtOrDefault(position) is { mSkillData: not MPassiveSkill } skill
            ? new ActiveSkillLogic(this, skill)
            : null;

    /// <summary>The skill is being carried out: its cool-down begins.</summary>
    public virtual void SetUseSkill(SkillData skillData)
    {
        if (skillData.skillIndex == defaultSkillIndex) skillData.waitTimeMultiple = 0;
        skillList.ElementAtOrDefault(skillData.skillIndex)?.SetUse(skillData.mSkillData as MActiveSkill);
        if (BattleManage.Running.battleOperationMode == EBattleOperationMode.SEMI_AUTOMATIC) RefreshSkillBar();
        else currentSkill = null;
    }

    /// <summary>Puts a seal on, or takes one off.</summary>
    /// <param name="isDisableAttack">The seal covers the ordinary attack too.</param>
    public void DisableSkill(bool value, bool isDisableAttack)
    {
        isSeal = value;
        isSeaAttack = isDisableAttack;
        foreach (var skill in skillList.Where(skill => !value || isDisableAttack || !skill.isOrdinaryAttack))
            skill.Disable(value);
        RefreshSkillBar();
    }

    public virtual bool IsCanStrike(SkillLogic skillLogic) => MayStrikeWith(skillLogic.skillData.skillIndex);

    /// <summary>No seal covers the skill at this position.</summary>
    public bool MayStrikeWith(int position) => !isSeaAttack && (!isSeal || position == 0);

    private void RefreshSkillBar()
    {
        if (HeroSelectedManage.GetInstance().CheckFriendUnitSelected(this)) ShowSkills(forced: true);
    }
}
