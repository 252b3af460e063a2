namespace Yorunami.Client;

/// <summary>
/// One side's union skills and the gauge that pays for them. Once a union skill is chosen, this object is the attacker. Its stats
/// are the sums of the members' stats.
/// </summary>
public sealed class CombinationHeroLogic : HeroLogic
{
    public const int FullBar = 100;

    private readonly List<UnitLogic> heroLogicList;

    public CombinationHeroLogic(List<UnitLogic> heroLogicList, IReadOnlyList<UnionSkillData?> unionSkillDatas) : base(null)
    {
        this.heroLogicList = heroLogicList;
        this.unionSkillDatas = unionSkillDatas;

        index = nameIndex;
        unitUIName = $"CombinationHero_{index}";

        // Unlike Sum(), this throws no exception if the sum of large ids overflows.
        unitId = heroLogicList.Aggregate(0, (sum, fighter) => unchecked(sum + fighter.unitId));
    }

    public bool isFriend { get; set; } = true;

    /// <summary>How full the gauge for union skills is, from 0 to 100.</summary>
    public int combinationSkillBar { get; set; }

    public IReadOnlyList<UnionSkillData?> unionSkillDatas { get; set; }

    public string combinationName { get; private set; } = "";

    /// <summary>
    /// The breakdown table's entry for the union skill that was chosen last, or null if the gauge was too low for that skill. The
    /// entry stays when the choice is taken back.
    /// </summary>
    public MUnionSkillBreakdown? currentMUnionSkillBreakdown { get; set; }

    /// <summary>The members of the prepared union skill.</summary>
    public List<UnitLogic>? unitLogicList { get; set; }

    /// <summary>
    /// Whether the prepared union skill is one that only certain named units have. For another player's skill it is false.
    /// </summary>
    public bool isSpUnionSkill { get; set; }

    /// <summary>Whether the prepared union skill is another player's, whose own client has checked it and paid for it.</summary>
    public bool isPVPInit { get; private set; }

    public override bool IsFriendSide => isFriend;

    /// <summary>The sum of the fighters' ids. No rule of the battle uses it.</summary>
    public override int unitId { get; }

    public override EElementalType elementalType => EElementalType.unknown;

    public override bool IsEnergyFull => true;

    /// <summary>The first member, since this object has no HP of its own.</summary>
    public override UnitLogic? StrikeBackTarget => Members.FirstOrDefault();

    /// <summary>
    /// Attack while all members can act, else Stop. A new status is given to all members but those that are dead or controlled.
    /// </summary>
    public override UnitLogicActionStatus status
    {
        get => CheckUnitLogicCanWork() ? UnitLogicActionStatus.Attack : UnitLogicActionStatus.Stop;
        set
        {
            foreach (var member in Members)
            {
                if (!member.IsDead && member.status != UnitLogicActionStatus.BeingControlled) member.status = value;
            }
        }
    }

    private List<UnitLogic> Members => unitLogicList ?? [];

    public void AddCombinationSkillValue(int value)
    {
        combinationSkillBar = Math.Clamp(combinationSkillBar + value, 0, FullBar);
        EngineEventManager.Post(EngineEventType.BATTLE_SET_COMBINEDSKILL_ENERGY, combinationSkillBar);
    }

    public void ClearCombinationEnergy() => AddCombinationSkillValue(-combinationSkillBar);

    /// <summary>Prepares a union skill, if the gauge holds enough to pay for it.</summary>
    public override void SelectSkill(int unionSkillId)
    {
        currentSkill = null;
        unitLogicList = null;
        var slot = SlotOf(unionSkillId);

        // If the team has no such skill, this only takes back the earlier choice.
        if (unionSkillDatas.ElementAtOrDefault(slot) is not { skillData: { } breakdown } entry) return;

        if (breakdown.unitSkill is not { } record || combinationSkillBar < record.costPoint)
        {
            currentMUnionSkillBreakdown = null;
            return;
        }

        currentMUnionSkillBreakdown = breakdown;
        currentSkill = Prepare(record, slot, entry.GetUnitIds());
        isSpUnionSkill = breakdown.type == UnionSkillIndex.ByUnit;
        isPVPInit = false;
    }

    /// <summary>Prepares the union skill of another player's command.</summary>
    public SkillLogic InitPvpSkill(List<int> unitIds, int skillId)
    {
        // A command doesn't tell at which place the skill is in the other player's list.
        var skill = Prepare(MasterDataManage.Require<MUnionSkill>(skillId), slot: -1, unitIds);
        isSpUnionSkill = false;
        isPVPInit = true;
        return skill;
    }

    public List<UnitLogic> GetUnitLogics(List<int> unitIds) =>
        [.. unitIds.SelectMany(id => heroLogicList.Where(fighter => fighter.unitId == id))];

    public void InitUserUnitData()
    {
        var records = Members.ConvertAll(member => member.unitData);
        unitData = new UserUnitData
        {
            unitId = unitId,
            playerId = records.LastOrDefault()?.playerId ?? 0,
            additionalAttack = records.Sum(record => record.totalAttack),
            additionalGuard = records.Sum(record => record.totalGuard),
            additionalMagic = records.Sum(record => record.totalMagic),
            additionalResistant = records.Sum(record => record.totalResistant),
            additionalMaxHp = records.Sum(record => record.totalMaxHp),
            additionalSpeed = records.Sum(record => record.totalSpeed),

            // A union skill never misses.
            additionalHit = 100,
        };
    }

    /// <summary>Whether no member is acting, sealed or kept from union skills by a buff.</summary>
    public bool CheckUnitLogicCanWork() =>
        !Members.Exists(static member => member.IsActing || IsShutOut(member));

    /// <summary>Whether no buff keeps the unit from taking part in the union skill at this place of the team's list.</summary>
    public static bool IsFreeFor(int slot, UnitLogic unit) =>
        unit.status != UnitLogicActionStatus.BeingControlled && !IsShutOut(unit) && unit.MayStrikeWith(slot);

    /// <summary>Whether the prepared union skill can still run: all its members are alive and can work.</summary>
    public bool CheckSkillIsUse() => Members.Count > 0 && CheckUnitLogicCanWork() && !Members.Exists(member => member.IsDead);

    public override bool IsCanStrike(SkillLogic unionSkill) =>
        isPVPInit || Members.TrueForAll(member => member.IsCanStrike(unionSkill));

    public override void SetUseSkill(SkillData skillData)
    {
        if (!isPVPInit)
        {
            ClearEnergy();
            EngineEventManager.Post(EngineEventType.BATTLE_COMBINEDSKILL_USE_SUCCESS, skillData.mSkillData.id);
        }

        currentSkill = null;
    }

    /// <summary>Takes the cost of the prepared union skill off the gauge.</summary>
    public override void ClearEnergy()
    {
        if (!isPVPInit && !SkillManager.GetInstance().isDebug && currentSkill?.skillData.mSkillData is MUnionSkill record)
            AddCombinationSkillValue(-record.costPoint);
    }

    /// <summary>Returns null: a union skill is only made when it is selected or comes in a command.</summary>
    public override SkillLogic? GetSkill(int position) => null;

    public override void ShowSkills(bool forced)
    {
    }

    public override void SetBespeak(SkillData skillData, bool isBespeak)
    {
    }

    private static bool IsShutOut(UnitLogic unit) =>
        unit.HasBuff(EBuffTargetType.BanCombinationSkillBuffLogic) || unit.HasBuff(EBuffTargetType.SealBuffLogic);

    private ActiveSkillLogic Prepare(MUnionSkill record, int slot, List<int> memberIds)
    {
        unitLogicList = GetUnitLogics(memberIds);
        combinationName = record.name;
        InitUserUnitData();
        return new ActiveSkillLogic(this, new SkillData(record, slot, EElementalType.unknown));
    }

    // The position in the team's list of the union skill with this id. By an old rule of the game, a number that is no skill's id
    // is itself taken as the position. So NoSkill, which is -1, finds no skill.
    private int SlotOf(int unionSkillId)
    {
        for (var slot = 0; slot < unionSkillDatas.Count; slot++)
        {
            if (unionSkillDatas[slot] is not { skillData: { } breakdown })
            {
                var problem = unionSkillDatas[slot] is null ? "合体技列表有数据为null" : "合体技列表有skillData为null";
                Log.Warning(slot, problem, unionSkillId);
            }
            else if (breakdown.mUnionSkillId == unionSkillId)
            {
                return slot;
            }
        }

        return unionSkillId;
    }
}
