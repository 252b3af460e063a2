namespace Yorunami.Client;

// The chance and the condition of a cast.
public abstract partial class BuffLogic
{
    private SeededRandom? ownRolls;
    private bool isAskingConfiner;

    /// <summary>Rolls whether a skill lays its buffs on one target.</summary>
    public static bool IsBuffInstallRate(MSkillData skill, SeededRandom rolls) => Succeeds(skill.mAttachBuffRate, rolls);

    public static bool IsCastRate(MAttachBuff buff, SeededRandom rolls) => Succeeds(buff.incidentRate, rolls);

    public bool IsCanCast(BattleTurnStatus? turn)
    {
        var rolls = (turn is null ? ownRolls : null) ?? GameRandom.GetBattleCalculateRandom();
        return IsCastRate(mAttachBuff, rolls) && mAttachBuff.conditionType switch
        {
            EBuffConditionType.ALLOWED => IsAllowed(mHeroLogic.GetAllBuffs()),
            EBuffConditionType.CONFINED => !IsConfined(mHeroLogic.GetAllBuffs(), turn),
            _ => true,
        };
    }

    private bool IsAllowed(List<BuffLogic> carried) => carried.Count == 0 || mAttachBuff.conditionTarget switch
    {
        EBuffConditionTarget.BUFF_ID or EBuffConditionTarget.BUFF_CATEGORY => carried.Exists(IsNamedByCondition),
        EBuffConditionTarget.ELEMENTAL => HasNamedElement(),
        _ => true,
    };

    // A buff that the condition names acts in this one's place.
    private bool IsConfined(List<BuffLogic> carried, BattleTurnStatus? turn)
    {
        if (mAttachBuff.conditionTarget == EBuffConditionTarget.ELEMENTAL) return carried.Count > 0 && HasNamedElement();
        if (carried.Find(IsNamedByCondition) is not { } confiner) return false;

        // Conditions may lead back to this buff.
        if (!isAskingConfiner)
        {
            isAskingConfiner = true;
            confiner.PublicCast(turn);
            isAskingConfiner = false;
        }

        return true;
    }

    private bool HasNamedElement() => mAttachBuff.GetConditionValue().Contains((int)mHeroLogic.elementalType);

    private bool IsNamedByCondition(BuffLogic other) =>
        BuffPlacement.Names(mAttachBuff.conditionTarget, mAttachBuff.GetConditionValue(), other.mAttachBuff);

    private static bool Succeeds(int percent, SeededRandom rolls) =>
        rolls.Next(0, 100) < percent || GlobalManager.GetInstance().isIgnoreBuffRate;
}
