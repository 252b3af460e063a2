namespace Yorunami.Client;

/// <summary>
/// The rules of a unit's disc board: five slots on a ring around the unit's own disc. A strengthening disc (remix) changes the
/// skill of every skill disc to which it connects; a stat disc works wherever it sits. In the old names, a disc's genre is called
/// its system.
/// </summary>
public static class DiscLogic
{
    public const int SlotCount = 6;

    /// <summary>The position of the unit's own disc. Positions begin at 1.</summary>
    public const int CentreSlot = 6;

    /// <summary>
    /// The id of the genre that matches passive skills. Active skills are matched by the genre's effect type instead.
    /// </summary>
    public const int PASSITIVE_SKILL_MACHED_SYSTEM_ID = 8;

    private const int EffectTypeForAllSkills = 7;

    // Values of MAttachBuffCategory.buffType.
    private const int Gain = 1, Debuff = 2;

    // The pairs of positions that may connect. The pairs change the skills in this order. If two pairs set the same value of a
    // skill, the later pair counts.
    private static readonly (int A, int B)[] Edges =
        [(1, 2), (2, 3), (3, 4), (4, 5), (5, 1), (6, 1), (6, 2), (6, 3), (6, 4), (6, 5)];

    // The keys are the genres' effect types. Type 8 matches no active skill.
    private static readonly IReadOnlyDictionary<int, ESkillType[]> SkillTypesOfEffect = new Dictionary<int, ESkillType[]>
    {
        [1] = [ESkillType.ATTACK],
        [2] = [ESkillType.RESTORE],
        [3] = [ESkillType.BUFF],
        [4] = [ESkillType.DEBUFF],
        [5] = [ESkillType.ATTACK, ESkillType.DEBUFF],
        [6] = [ESkillType.RESTORE, ESkillType.BUFF],
        [EffectTypeForAllSkills] = Enum.GetValues<ESkillType>(),
        [9] = [ESkillType.RESTORE, ESkillType.ATTACK],
    };

    public static IReadOnlyDictionary<int, ESkillType[]> getActiveSkillMatchSystem() => SkillTypesOfEffect;

    /// <summary>The discs on the unit's board. The disc at position 1 has index 0, and an empty slot is null.</summary>
    public static DiscData?[] GetUnitDiscArray(UserUnitData unit, List<DiscData> discs)
    {
        var slots = new DiscData?[SlotCount];
        foreach (var disc in discs.Where(disc => disc.equipedUnitId == unit.unitId && disc.slotPosition is >= 1 and <= SlotCount))
            slots[disc.slotPosition - 1] = disc;
        if (getCenterSlotDisk(unit) is { } own)
        {
            var centre = new DiscData();
            centre.setDiscMID(own.id);
            centre.slotPosition = CentreSlot;
            slots[CentreSlot - 1] = centre;
        }

        return slots;
    }

    /// <summary>The unit's own disc, which can't be taken off, or null if it has none.</summary>
    public static MDisc? getCenterSlotDisk(UserUnitData unit)
    {
        var character = MasterDataManage.GetMasterData<MUnit>(unit.mUnitId)?.mUnitBase;
        return character?.centerSlotReference switch
        {
            centerSlotType.SkillA => MasterDataManage.GetMasterData<MDisc>(character.mDiscIdSkillA),
            centerSlotType.SkillB => MasterDataManage.GetMasterData<MDisc>(character.mDiscIdSkillB),
            centerSlotType.SkillC => MasterDataManage.GetMasterData<MDisc>(character.mDiscIdSkillC),
            _ => null,
        };
    }

    /// <summary>Whether the discs at positions <paramref name="a"/> and <paramref name="b"/> connect.</summary>
    public static bool CombinationSuccess(DiscData?[] slots, MUnitSlotPattern pattern, int a, int b)
    {
        var areNeighbours = Edges.Contains((a, b)) || Edges.Contains((b, a));
        if (!areNeighbours) return false;

        var areLinked = pattern.Slots[a - 1] == pattern.Slots[b - 1];
        if (!areLinked) return false;

        var first = slots[a - 1]?.mDisc;
        var second = slots[b - 1]?.mDisc;
        if (first is null || second is null) return false;

        return isSkillAndSkillUp(first.type, second.type) && isDiscSystemMatching(first, second);
    }

    public static int CountLinks(DiscData?[] slots, MUnitSlotPattern? pattern) =>
        pattern is null ? 0 : Edges.Count(edge => CombinationSuccess(slots, pattern, edge.A, edge.B));

    public static bool isSkillAndSkillUp(EDiscType typeA, EDiscType typeB) =>
        (IsSkillDisc(typeA) && typeB == EDiscType.SKILL_UP) || (typeA == EDiscType.SKILL_UP && IsSkillDisc(typeB));

    /// <summary>
    /// Whether the genre of a strengthening disc matches the skill of a skill disc. The two discs may come in either order.
    /// </summary>
    public static bool isDiscSystemMatching(MDisc A, MDisc B)
    {
        if (B.type == EDiscType.ACTIVE_SKILL) return Suits(A.discSystem, B);
        if (A.type == EDiscType.ACTIVE_SKILL) return Suits(B.discSystem, A);

        // For a passive skill it is enough if either disc has the genre for passive skills.
        var hasPassiveSkill = A.type == EDiscType.PASSIVE_SKILL || B.type == EDiscType.PASSIVE_SKILL;
        return hasPassiveSkill && (MatchesPassiveSkills(A) || MatchesPassiveSkills(B));
    }

    public static void StrengthenSkills(UserUnitData unit, List<SkillData> skills)
    {
        if (unit.mUnitData?.SlotPattern is not { } pattern) return;
        var slots = GetUnitDiscArray(unit, unit.GetDiscs());
        foreach (var (a, b) in Edges) StrengthenSkills(unit.unitId, skills, slots, pattern, a, b);
    }

    public static void StrengthenSkills(
        int unitId, List<SkillData> skills, DiscData?[] slots, MUnitSlotPattern pattern, int a, int b)
    {
        if (!CombinationSuccess(slots, pattern, a, b)) return;
        var first = slots[a - 1]!.mDisc!;
        var second = slots[b - 1]!.mDisc!;
        var (strengthening, skillDisc) = first.type == EDiscType.SKILL_UP ? (first, second) : (second, first);
        foreach (var skill in skills.Where(skill => skill.mSkillData.id == skillDisc.mSkillId))
            StrengthenSkill(unitId, skill, strengthening);
    }

    /// <summary>
    /// Changes a skill as a strengthening disc says. If the disc has a range of values, the unit's id decides which one is taken,
    /// so that a unit always gets the same one.
    /// </summary>
    public static void StrengthenSkill(int unitId, SkillData skill, MDisc strengthening)
    {
        switch (strengthening.valueTarget)
        {
            case EDiscTargetType.SKILL_CDTIME:
                skill.SetCDTimeAddition(strengthening.GetCalculateValue(unitId, skill.mCDTime));
                break;
            case EDiscTargetType.SKILL_FACTOR:
                skill.SetFactorAddition(strengthening.GetCalculateValue(unitId, baseValue: 1));
                break;
            case EDiscTargetType.SKILL_TARGET_RANGE:
                skill.SetTargetEffectRange(strengthening.GetCalculateValue<int>(unitId, skill.targetEffectRange));
                break;
            case EDiscTargetType.SKILL_ADD_BUFF:
                AddBuff(skill, strengthening, Gain);
                break;
            case EDiscTargetType.SKILL_ADD_DEBUFF:
                AddBuff(skill, strengthening, Debuff);
                break;
            case EDiscTargetType.SKILL_ELEMENTAL:
                skill.AddElementalType((EElementalType)strengthening.GetCalculateValue<int>(unitId, baseValue: 0));
                break;
            case EDiscTargetType.SKILL_ADD_CHILD_SKILL:
                Log.Warning($"Disc强化 添加子技能 : {strengthening.value}");
                skill.AddChildSkill(MasterDataManage.GetMasterData<MActiveSkill>(strengthening.value.ToInt()));
                break;
        }
    }

    /// <summary>
    /// Adds every stat disc's value to the unit's stats. A percentage refers to the stat without discs.
    /// </summary>
    public static void StrengthenUnitAttribute(UserUnitData unit, List<DiscData> discs)
    {
        foreach (var disc in discs)
        {
            if (disc.mDisc is { type: EDiscType.UNIT_UP } master) RaiseStat(unit, master);
        }
    }

    private static bool IsSkillDisc(EDiscType type) => type is EDiscType.ACTIVE_SKILL or EDiscType.PASSIVE_SKILL;

    private static void RaiseStat(UserUnitData unit, MDisc disc)
    {
        switch (disc.valueTarget)
        {
            case EDiscTargetType.ATTACK: unit.additionalAttack += Bonus(unit.attack); break;
            case EDiscTargetType.DEFENSE: unit.additionalGuard += Bonus(unit.guard); break;
            case EDiscTargetType.MAGIC: unit.additionalMagic += Bonus(unit.magic); break;
            case EDiscTargetType.MAXHP: unit.additionalMaxHp += Bonus(unit.maxHp); break;
            case EDiscTargetType.SPEED: unit.additionalSpeed += Bonus(unit.speed); break;
            case EDiscTargetType.LUCK: unit.additionalLuck += Bonus(unit.luck); break;
            case EDiscTargetType.RESISTANT: unit.additionalResistant += Bonus(unit.resistant); break;
            case EDiscTargetType.HIT: unit.additionalHit += Bonus(unit.hit); break;
        }

        int Bonus(int baseStat) => disc.GetCalculateValue<int>(unit.unitId, baseStat);
    }

    private static bool MatchesPassiveSkills(MDisc disc) => disc.m_disc_system_id == PASSITIVE_SKILL_MACHED_SYSTEM_ID;

    private static bool Suits(MDiscSystem? system, MDisc skillDisc)
    {
        if (system is null || !SkillTypesOfEffect.TryGetValue(system.effectType, out var types)) return false;

        // A genre that matches every skill also matches a disc whose skill is missing from the tables.
        if (system.effectType == EffectTypeForAllSkills) return true;

        return skillDisc.GrantedSkill is { } skill && types.Contains(skill.skillType);
    }

    private static void AddBuff(SkillData skill, MDisc disc, int buffType)
    {
        var buff = MasterDataManage.GetMasterData<MAttachBuff>(disc.value.ToInt());
        if (buff is not null && buff.buffCategory?.buffType == buffType) skill.AddAttachBuff(buff);
    }
}
