namespace Yorunami.Client;

/// <summary>
/// One unit's copy of a skill. By an old rule of the game, its cool-down runs in real time, even while the battle is paused.
/// </summary>
public sealed class SkillData
{
    private readonly EElementalType thisElementalType; // The unit's element.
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
        mCDTime = (master as MActiveSkill)?.waitTime ?? 0;
        maxCDTime = mCDTime;
        elementalTypes = [master.mElementalType == EElementalType.unknown ? unitElementalType : master.mElementalType];
    }

    public MSkillData mSkillData { get; set; }
    public List<EElementalType> elementalTypes { get; }

    /// <summary>The sub-skills that are used right after this skill.</summary>
    public List<SkillData> childSkillDatas { get; set; }

    /// <summary>The sub-skills that could take this skill's place. No rule of the battle uses them.</summary>
    public List<SkillData> mutexSkillDatas { get; set; }

    public int skillIndex { get; set; }
    public bool isOrdinaryAttack { get; set; }

    /// <summary>Whether the skill is reserved for the unit's next action.</summary>
    public bool isBespeak { get; set; }

    /// <summary>
    /// The skill's weight when the battle chooses one of the unit's skills: the higher, the more often. Only enemies have skills
    /// of different weights.
    /// </summary>
    public float rate { get; set; } = MEnemy.EvenWeight;

    /// <summary>How many targets the skill has, with what discs add. 99 stands for the whole side.</summary>
    public int targetEffectRange { get; set; }

    /// <summary>The factor from the master record, by which the user's stat is multiplied.</summary>
    public float mSkillFactor { get; set; }

    /// <summary>When the cool-down ends, on the clock of real time.</summary>
    public TimeSpan endTime { get; set; }

    /// <summary>The cool-down that the master record gives, in seconds.</summary>
    public float mCDTime { get; set; }

    /// <summary>The full cool-down in seconds, with what discs add to it.</summary>
    public float maxCDTime { get; set; }

    /// <summary>
    /// The factor on the cool-down. It is 1, but <see cref="UnitLogic.SetUseSkill"/> sets it to 0 for the ordinary attack, which
    /// has no cool-down.
    /// </summary>
    public int waitTimeMultiple { get; set; } = 1;

    /// <summary>The number by which discs multiply the skill's factor.</summary>
    public float factorAddition { get; private set; } = 1;

    /// <summary>The seconds that discs add to the cool-down, negative if they shorten it.</summary>
    public float cdTimeAddition { get; private set; }

    public ESkillType skillType => mSkillData.skillType;
    public bool isDisable => disableCount > 0;

    /// <summary>Whether the skill has cooled down, even if it is sealed.</summary>
    public bool isCanUse => mSkillData is not MPassiveSkill && Now >= endTime;

    public float nowCDTime => Math.Max(0, (float)(endTime - Now).TotalSeconds);
    public bool isHasElementalType => elementalTypes.Exists(element => element != EElementalType.unknown);

    // Rounded to milliseconds: otherwise a cool-down could take a frame more or less, depending on how long the game has run.
    private static TimeSpan Now => TimeSpan.FromMilliseconds(Math.Round(Clock.RealTime * 1000));

    /// <summary>How well the skill does against an element, by the best of the skill's own elements.</summary>
    public EElementalStatus GetElementalStatus(EElementalType rival)
    {
        // The better a status is, the lower its value. A plain loop allocates nothing: the mark above an enemy asks for this in
        // every frame.
        var best = EElementalStatus.UNKNOWN;
        foreach (var element in elementalTypes)
        {
            var status = ElementRules.StatusOf(element, rival);
            if (status < best) best = status;
        }

        return best;
    }

    /// <summary>The skill's factor, with what discs add to it.</summary>
    public float GetTotalSkillFactor(MSkillData m) => m.skillFactor * factorAddition;

    public List<MAttachBuff> GetAttachEffectList() => [.. otherAttachBuffList, .. mSkillData.GetMAttachBuff()];

    public void SetBespeak(bool value) => isBespeak = value;

    /// <summary>Puts a seal on the skill, or takes one off. The skill is free once all seals have been taken off.</summary>
    public void Disable(bool value) => disableCount = Math.Max(0, disableCount + (value ? 1 : -1));

    /// <summary>Starts the cool-down of an active skill.</summary>
    /// <param name="m">The skill's own record, or null for a passive skill, which has no cool-down.</param>
    public void SetUse(MActiveSkill? m)
    {
        if (m is null) return;
        maxCDTime = CoolDown(m.waitTime);
        endTime = Now + TimeSpan.FromMilliseconds(Math.Round(maxCDTime * 1000.0));
    }

    public void ChangeCDTime(int seconds) => endTime += TimeSpan.FromSeconds(seconds);

    /// <summary>Sets the seconds that discs add to the cool-down. A cool-down that is already running keeps its end.</summary>
    public void SetCDTimeAddition(float addition)
    {
        cdTimeAddition = addition;
        RefreshMaxCDTime();
    }

    public void SetFactorAddition(float addition) => factorAddition = addition;

    /// <summary>Widens the skill's range. A range that is smaller than the present one changes nothing.</summary>
    public void SetTargetEffectRange(int range) => targetEffectRange = Math.Max(targetEffectRange, range);

    public void AddElementalType(EElementalType e) => elementalTypes.Add(e);

    public void AddAttachBuff(MAttachBuff b) => otherAttachBuffList.Add(b);

    public void AddChildSkill(MActiveSkill? v)
    {
        if (v is null) return;

        // mIsMutex is the number of a group. A sub-skill of the same group is used after this skill. Any other could take this
        // skill's place.
        var group = v.mIsMutex == mSkillData.mIsMutex ? childSkillDatas : mutexSkillDatas;
        group.Add(SubSkill(v));
    }

    private void RefreshMaxCDTime()
    {
        if (mSkillData is MActiveSkill) maxCDTime = CoolDown(mCDTime);
    }

    private float CoolDown(float waitTime) => (waitTime + cdTimeAddition) * waitTimeMultiple;

    private SkillData SubSkill(MSkillData master) => new(master, skillIndex, thisElementalType);
}
