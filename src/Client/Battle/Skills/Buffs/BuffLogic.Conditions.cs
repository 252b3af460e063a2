namespace Yorunami.Client;

public abstract partial class BuffLogic
{
    // The random generator for casts between two actions. If this is null, the battle's generator is used for all casts.
    private SeededRandom? ownRolls;
    private bool isCastingConfiner;

    /// <summary>Draws a number that decides whether a skill lays its buffs on one target.</summary>
    public static bool IsBuffInstallRate(MSkillData skill, SeededRandom rolls) => Succeeds(skill.mAttachBuffRate, rolls);

    /// <summary>Draws a number that decides whether a buff acts when it is due.</summary>
    public static bool IsCastRate(MAttachBuff buff, SeededRandom rolls) => Succeeds(buff.incidentRate, rolls);

    /// <summary>
    /// Decides whether the buff acts now, by its chance and its condition. The condition may forbid this because the unit carries
    /// a certain other buff. Then the other buff is cast instead.
    /// </summary>
    public bool IsCanCast(BattleTurnStatus? turn)
    {
        if (!IsCastRate(mAttachBuff, RollsFor(turn))) return false;
        if (mAttachBuff.conditionType is not (EBuffConditionType.ALLOWED or EBuffConditionType.CONFINED)) return true;

        // Usually the unit carries at least this buff. But a buff can also be cast without being laid. If the unit then has no
        // buffs at all, every condition holds.
        var carried = mHeroLogic.GetAllBuffs();
        if (carried.Count == 0) return true;

        if (mAttachBuff.conditionType == EBuffConditionType.ALLOWED) return IsAllowed(carried);
        if (!IsConfined(carried)) return true;
        CastConfiner(carried, turn);
        return false;
    }

    private SeededRandom RollsFor(BattleTurnStatus? turn)
    {
        var isBetweenActions = turn is null;
        if (isBetweenActions && ownRolls is not null) return ownRolls;
        return GameRandom.GetBattleCalculateRandom();
    }

    private bool IsAllowed(List<BuffLogic> carried) => mAttachBuff.conditionTarget switch
    {
        EBuffConditionTarget.BUFF_ID or EBuffConditionTarget.BUFF_CATEGORY => carried.Exists(IsNamedByCondition),
        EBuffConditionTarget.ELEMENTAL => HasNamedElement(),
        _ => true,
    };

    private bool IsConfined(List<BuffLogic> carried) =>
        mAttachBuff.conditionTarget == EBuffConditionTarget.ELEMENTAL ? HasNamedElement() : carried.Exists(IsNamedByCondition);

    // If the condition names an element, nothing is cast.
    private void CastConfiner(List<BuffLogic> carried, BattleTurnStatus? turn)
    {
        // The other buff's condition may name this buff. Without the flag, the two buffs would then cast each other for ever.
        if (isCastingConfiner) return;

        isCastingConfiner = true;
        carried.Find(IsNamedByCondition)?.PublicCast(turn);
        isCastingConfiner = false;
    }

    private bool HasNamedElement() => mAttachBuff.GetConditionValue().Contains((int)mHeroLogic.elementalType);

    private bool IsNamedByCondition(BuffLogic other) =>
        BuffPlacement.IsNamedBy(mAttachBuff.conditionTarget, mAttachBuff.GetConditionValue(), other.mAttachBuff);

    private static bool Succeeds(int percent, SeededRandom rolls) =>
        rolls.Next(0, 100) < percent || GlobalManager.GetInstance().isIgnoreBuffRate;
}
