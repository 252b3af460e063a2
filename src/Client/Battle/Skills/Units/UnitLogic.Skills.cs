namespace Yorunami.Client;

public abstract partial class UnitLogic
{
    public const int NoSkill = -1;

    private List<SkillData> skillList = [];

    /// <summary>The skill that the player, the battle or a taunt has chosen for the unit's next action, or null.</summary>
    public SkillLogic? currentSkill { get; set; }

    /// <summary>
    /// The skill that the player has reserved for the unit's turns in semi-automatic mode, or null. Only the player changes it.
    /// </summary>
    public SkillData? ReservedSkill => skillList.Find(static skill => skill.isBespeak);

    /// <summary>The position of the ordinary attack among the skills.</summary>
    public int defaultSkillIndex { get; set; }

    /// <summary>Whether the unit may use only its ordinary attack.</summary>
    public bool isSeal { get; private set; }

    /// <summary>Whether the unit may use no skill at all.</summary>
    public bool isSeaAttack { get; private set; }

    public List<SkillData> UnitSkillList() => skillList;

    /// <summary>
    /// Makes the unit's skills from its record. If this happens in the middle of a battle, the chosen skill stays chosen, and the
    /// reserved skill stays reserved.
    /// </summary>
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

        // The ordinary attack comes first, or second behind a passive skill.
        defaultSkillIndex = skillList is [{ mSkillData: MPassiveSkill }, ..] ? 1 : 0;
        if (currentSkill is not null) currentSkill = GetSkill(currentSkill.skillData.skillIndex);
        if (reserved is not null) skillList.ElementAtOrDefault(reserved.skillIndex)?.SetBespeak(true);

        RefreshSkillBar();
    }

    /// <summary>
    /// Shows a hero's skills on the skill bar. If the player has already chosen one of them by hand, this happens only if
    /// <paramref name="forced"/> is true. For other units this does nothing.
    /// </summary>
    public abstract void ShowSkills(bool forced);

    /// <summary>Chooses the skill for the next action, or drops the choice with <see cref="NoSkill"/>.</summary>
    public abstract void SelectSkill(int position);

    /// <summary>Reserves a hero's skill for the next actions, or frees it again. For other units this does nothing.</summary>
    public abstract void SetBespeak(SkillData skillData, bool isBespeak);

    /// <summary>
    /// Makes a <see cref="SkillLogic"/> for the active skill at a position, or returns null if there is none. This doesn't choose
    /// the skill.
    /// </summary>
    public virtual SkillLogic? GetSkill(int position) =>
        skillList.ElementAtOrDefault(position) is { mSkillData: not MPassiveSkill } skill
            ? new ActiveSkillLogic(this, skill)
            : null;

    /// <summary>Starts the cool-down of a skill that is being carried out.</summary>
    public virtual void SetUseSkill(SkillData skillData)
    {
        if (skillData.skillIndex == defaultSkillIndex) skillData.waitTimeMultiple = 0;

        // The tutorial may have made the list anew since the skill was chosen. So the cool-down is started in the list.
        skillList.ElementAtOrDefault(skillData.skillIndex)?.SetUse(skillData.mSkillData as MActiveSkill);

        // Only in semi-automatic mode does the unit go on with the same skill.
        if (BattleManage.Running.battleOperationMode == EBattleOperationMode.SEMI_AUTOMATIC) RefreshSkillBar();
        else currentSkill = null;
    }

    /// <summary>Puts a seal on the unit's skills, or takes a seal off them.</summary>
    /// <param name="isDisableAttack">
    /// Whether the new seal is also for the ordinary attack. When a seal is taken off, this is always false.
    /// </param>
    public void DisableSkill(bool isSealed, bool isDisableAttack)
    {
        // Each skill counts its seals, but the unit doesn't. So the end of one seal clears these flags, even while another lasts.
        isSeal = isSealed;
        isSeaAttack = isDisableAttack;
        foreach (var skill in skillList)
        {
            // When this seal ends, an ordinary attack that was spared loses a seal too. This can only be the seal of a stun, of
            // sleep or of ice, under which the unit can't act anyway.
            var isSpared = isSealed && skill.isOrdinaryAttack && !isDisableAttack;
            if (!isSpared) skill.Disable(isSealed);
        }

        RefreshSkillBar();
    }

    public virtual bool IsCanStrike(SkillLogic unionSkill) => MayStrikeWith(unionSkill.skillData.skillIndex);

    /// <summary>
    /// Whether the seals on the unit let it take part in the union skill at this place of the team's list. A seal that leaves the
    /// unit its ordinary attack also leaves it the first union skill.
    /// </summary>
    public bool MayStrikeWith(int unionSlot)
    {
        if (isSeaAttack) return false;

        var isFirstUnionSkill = unionSlot == 0;
        return !isSeal || isFirstUnionSkill;
    }

    private void RefreshSkillBar()
    {
        if (HeroSelectedManage.GetInstance().CheckFriendUnitSelected(this)) ShowSkills(forced: true);
    }
}
