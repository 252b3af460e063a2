namespace Yorunami.Client;

/// <summary>The skill bar: what it shows and what a tap on it does.</summary>
public sealed class SkillManager : AbsSingleBase<SkillManager>
{
    /// <summary>A union skill has been chosen and waits for its turn.</summary>
    public bool isWaitUse;

    /// <summary>The union-skill card is turning.</summary>
    public bool isChangeMove;

    public bool isUseCombinedSkill;

    /// <summary>While set, union skills cost nothing, and their cards don't wait for the last one.</summary>
    public bool isDebug { get; private set; }

    /// <summary>The unit whose skills are on the bar; none while the bar is hidden.</summary>
    public SkillStateDate? Shown { get; private set; }

    public bool IsEnergyFull { get; private set; }

    /// <summary>The position of the skill that the player has chosen by hand, or -1.</summary>
    public int SelectedIndex =>
        IsManual && Shown?.unitLogic is { currentSkill: { } skill } unit && BattleManage.Running.HasChosen(unit)
            ? skill.skillData.skillIndex
            : -1;

    /// <summary>The position of the reserved skill, or -1.</summary>
    public int BespeakIndex => Shown?.skillList.FindIndex(skill => skill.isBespeak) ?? -1;

    /// <summary>The union-skill gauge, 0 to 100.</summary>
    public int UnionEnergy { get; internal set; }

    private static bool IsManual => BattleManage.Running.battleOperationMode == EBattleOperationMode.MANUAL_MODE;

    /// <summary>A skill that still cools may be reserved, but not used by hand.</summary>
    public static bool CanChoose(SkillData skill) =>
        skill.mSkillData is not MPassiveSkill && !skill.isDisable && (skill.isCanUse || !IsManual);

    public void IsDebug(bool value)
    {
        isDebug = value;
        if (value) BattleManage.GetInstance()?.FriendUnion?.AddCombinationSkillValue(CombinationHeroLogic.FullBar);
    }

    /// <summary>A tap on the bar.</summary>
    /// <param name="index">The skill's position; for a union skill its master id.</param>
    public void useSkill(int index, SkillIconType type, UnitLogic? unit)
    {
        BattleSounds.Play(BattleSounds.Tap);
        if (type == SkillIconType.Combined)
        {
            UseCombinedSkill(index);
        }
        else if (unit?.UnitSkillList().ElementAtOrDefault(index) is not { } skill || CanChoose(skill))
        {
            BattleManage.Running.SelectSkill(index, unit);
        }
    }

    public void CancelSelSkill() => BattleManage.Running.CancelSkillAndMonsterAddTouchEvent();

    public void SetSkillBespeak(int position, bool flag)
    {
        if (Shown?.skillList.ElementAtOrDefault(position) is { } skill) Shown.unitLogic.SetBespeak(skill, flag);
    }

    public void RefreshSkillEnergy(bool full) => IsEnergyFull = full;

    public void UseCombinedSkillFail() => ForceResetCombinedSkillUseState();

    public void ForceResetCombinedSkillUseState() => (isWaitUse, isUseCombinedSkill) = (false, false);

    internal void Show(SkillStateDate? state) => (Shown, IsEnergyFull) = (state, state?.isMaxEnergy ?? false);

    internal void ClearBar()
    {
        Show(null);
        UnionEnergy = 0;
        isChangeMove = false;
        ForceResetCombinedSkillUseState();
    }

    private void UseCombinedSkill(int unionSkillId)
    {
        if (!isWaitUse && BattleManage.Running.SelectCombinationSkill(unionSkillId))
        {
            BattleSounds.Play(BattleSounds.UnionChosen);
            isWaitUse = isUseCombinedSkill = !isDebug;
        }
    }
}
