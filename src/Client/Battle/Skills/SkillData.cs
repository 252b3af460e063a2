namespace Yorunami.Client;

/// <summary>
/// One unit's copy of a skill: what its discs add to it, its seals and its cool-down, which runs on through pauses.
/// </summary>
public sealed class SkillData
{
    private readonly EElementalType thisElementalType;
    private readonly List<MAttachBuff> otherAttachBuffList = [];
    private int disableCount;

    public SkillData(MSkillData master, int index, EElementalType unitElementalType)
    {
        mSkillData = master;
        skillIndex = index;
        thisElementalType = unitElementalType;
        isOrdinaryAttack = master.isOrdinaryAttack;
        endTime = Now;
        mutexSkillDatas = master.GetMutexMSkillDatas().ConvertAll(SubSkill);
        childSkillDatas = master.GetChildMSkillDatas().ConvertAll(SubSkill);
        targetEffectRange = master.skillRange;
        mSkillFactor = master.skillFactor;
        mCDTime = maxCDTime = (master as MActiveSkill)?.waitTime ?? 0;
        elementalTypes = [master.mElementalType == EElementalType.unknown ? unitElementalType : master.mElementalType];
    }

    public MSkillData mSkillData { get; set; }
    public List<EElementalType> elementalTypes { get; }

    /// <summary>The sub-skills that follow this one.</summary>
    public List<SkillData> childSkillDatas { get; set; }

    /// <summary>The sub-skills that could stand in for this one.</summary>
    public List<SkillData> mutexSkillDatas { get; set; }

    public int skillIndex { get; set; }
    public bool isOrdinaryAttack { get; set; }

    /// <summary>The skill is reserved for the unit's next action.</summary>
    public bool isBespeak { get; set; }

    /// <summary>The weight in the automatic choice. Only the enemies' table tells skills apart by it.</summary>
    public float rate { get; set; } = MEnemy.EvenWeight;

    public int targetEffectRange { get; set; }
    public float mSkillFactor { get; set; }
    public TimeSpan endTime { get; set; }

    /// <summary>The cool-down that the master record gives, in seconds.</summary>
    public float mCDTime { get; set; }

    /// <summary>The full cool-down with what discs add.</summary>
    public float maxCDTime { get; set; }

    public int waitTimeMultiple { get; set; } = 1;
    public float factorAddition { get; private set; } = 1;
    public float cdTimeAddition { get; private set; }

    public ESkillType skillType => mSkillData.skillType;
    public bool isDisable => disableCount > 0;

    /// <summary>The skill is active and has cooled down; a seal is not part of this.</summary>
    public bool isCanUse => mSkillData is not MPassiveSkill && Now >= endTime;

    public float nowCDTime => Math.Max(0, (float)(endTime - Now).TotalSeconds);
    public bool isHasElementalType => elementalTypes.Exists(element => element != EElementalType.unknown);

    // Whole milliseconds, so that a cool-down takes as many frames however long the game has run.
    private static TimeSpan Now => TimeSpan.FromMilliseconds(Math.Round(Clock.RealTime * 1000));

    /// <summary>The best matchup among the skill's elements. The enemy's mark asks in every frame, so it allocates nothing.</summary>
    public EElementalStatus GetElementalStatus(EElementalType rival)
    {
        var best = EElementalStatus.UNKNOWN;
        foreach (var element in elementalTypes)
            if (ElementRules.StatusOf(element, rival) is var status && status < best) best = status;
        return best;
    }

    public float GetTotalSkillFactor(MSkillData m) => m.skillFactor * factorAddition;

    public List<MAttachBuff> GetAttachEffectList() => [.. otherAttachBuffList, .. mSkillData.GetMAttachBuff()];

    public void SetBespeak(bool value) => isBespeak = value;

    /// <summary>Seals are counted: overlapping ones lift only with the last.</summary>
    public void Disable(bool value) => disableCount = Math.Max(0, disableCount + (value ? 1 : -1));

    /// <summary>Starts the cool-down.</summary>
    public void SetUse(MActiveSkill? m)
    {
        if (m is null) return;
        maxCDTime = CoolDown(m.waitTime);
        endTime = Now + TimeSpan.FromMilliseconds(Math.Round(maxCDTime * 1000.0));
    }

    public void ChangeCDTime(int seconds) => endTime += TimeSpan.FromSeconds(seconds);

    /// <summary>A cool-down that is running keeps its end.</summary>
    public void SetCDTimeAddition(float addition)
    {
        cdTimeAddition = addition;
        RefreshMaxCDTime();
    }

    public void SetFactorAddition(float addition) => factorAddition = addition;

    public void SetTargetEffectRange(int range) => targetEffectRange = Math.Max(targetEffectRange, range);

    public void AddElementalType(EElementalType e) => elementalTypes.Add(e);

    public void AddAttachBuff(MAttachBuff b) => otherAttachBuffList.Add(b);

    public void AddChildSkill(MActiveSkill? v)
    {
        if (v is not null)
            (v.mIsMutex == mSkillData.mIsMutex ? childSkillDatas : mutexSkillDatas).Add(SubSkill(v));
    }

    private void RefreshMaxCDTime()
    {
        if (mSkillData is MActiveSkill) maxCDTime = CoolDown(mCDTime);
    }

    private float CoolDown(float waitTime) => (waitTime + cdTimeAddition) * waitTimeMultiple;

    private SkillData SubSkill(MSkillData master) => new(master, skillIndex, thisElementalType);
}
