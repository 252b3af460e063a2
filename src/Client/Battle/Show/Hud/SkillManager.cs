namespace Yorunami.Client;

/// <summary>The skill bar: what it shows and what a tap on it does.</summary>
public sealed class SkillManager : AbsSingleBase<SkillManager>
{
    /// <summary>Whether a chosen union skill still waits to be used. Until then no other union skill can be chosen.</summary>
    public bool isWaitUse;

    /// <summary>Whether the card of the union skills is just being turned over.</summary>
    public bool isChangeMove;

    /// <summary>
    /// Whether a union skill has been chosen and has neither been used nor failed yet. Unlike <see cref="isWaitUse"/>, nothing
    /// depends on this.
    /// </summary>
    public bool isUseCombinedSkill;

    /// <summary>Whether union skills cost nothing and can be chosen before the last one has been used, for developers.</summary>
    public bool isDebug { get; private set; }

    /// <summary>The unit whose skills are on the bar, or null while the bar is hidden.</summary>
    public SkillStateDate? Shown { get; private set; }

    /// <summary>
    /// Whether the shown unit's energy was full when its skills appeared on the bar. In manual mode this also becomes true when
    /// the energy is full later. Nothing depends on this.
    /// </summary>
    public bool IsEnergyFull { get; private set; }

    /// <summary>The position of the skill that the player has chosen by hand, or -1.</summary>
    public int SelectedIndex
    {
        get
        {
            if (!IsManual || Shown?.unitLogic is not { currentSkill: { } skill } unit) return -1;
            return BattleManage.Running.HasChosen(unit) ? skill.skillData.skillIndex : -1;
        }
    }

    /// <summary>The position of the reserved skill, or -1.</summary>
    public int ReservedIndex => Shown?.skillList.FindIndex(skill => skill.isBespeak) ?? -1;

    /// <summary>The union-skill gauge, 0 to 100.</summary>
    public int UnionEnergy { get; internal set; }

    private static bool IsManual => BattleManage.Running.battleOperationMode == EBattleOperationMode.MANUAL_MODE;

    /// <summary>
    /// Whether the player can choose a skill now. In manual mode the skill must have cooled down. In the other modes it needn't,
    /// because there it is only reserved.
    /// </summary>
    public static bool CanChoose(SkillData skill) =>
        skill.mSkillData is not MPassiveSkill && !skill.isDisable && (skill.isCanUse || !IsManual);

    /// <summary>Switches <see cref="isDebug"/> on or off. Switching it on also fills the gauge.</summary>
    public void IsDebug(bool value)
    {
        isDebug = value;
        if (value) BattleManage.GetInstance()?.FriendUnion?.AddCombinationSkillValue(CombinationHeroLogic.FullBar);
    }

    /// <summary>
    /// Chooses a skill, as a tap on the bar does. The index is the skill's position or, for a union skill, its id in the tables.
    /// </summary>
    public void useSkill(int index, SkillIconType type, UnitLogic? unit)
    {
        BattleSounds.Play(BattleSounds.Tap);
        if (type == SkillIconType.Combined)
        {
            UseCombinedSkill(index);
            return;
        }

        // Without a unit, the battle takes the hero for whom the player chooses now, and the skill isn't checked.
        var skill = unit?.UnitSkillList().ElementAtOrDefault(index);
        if (skill is null || CanChoose(skill)) BattleManage.Running.SelectSkill(index, unit);
    }

    public void CancelSelSkill() => BattleManage.Running.CancelSkillAndMonsterAddTouchEvent();

    public void SetSkillBespeak(int position, bool flag)
    {
        if (Shown?.skillList.ElementAtOrDefault(position) is { } skill) Shown.unitLogic.SetBespeak(skill, flag);
    }

    public void RefreshSkillEnergy(bool full) => IsEnergyFull = full;

    public void UseCombinedSkillFail() => ForceResetCombinedSkillUseState();

    public void ForceResetCombinedSkillUseState()
    {
        isWaitUse = false;
        isUseCombinedSkill = false;
    }

    internal void Show(SkillStateDate? state)
    {
        Shown = state;
        IsEnergyFull = state?.isMaxEnergy ?? false;
    }

    internal void ClearBar()
    {
        Show(null);
        UnionEnergy = 0;
        isChangeMove = false;
        ForceResetCombinedSkillUseState();
    }

    private void UseCombinedSkill(int unionSkillId)
    {
        if (isWaitUse) return;
        var isChosen = BattleManage.Running.SelectCombinationSkill(unionSkillId);
        if (!isChosen) return;

        BattleSounds.Play(BattleSounds.UnionChosen);
        isWaitUse = !isDebug;
        isUseCombinedSkill = !isDebug;
    }
}
