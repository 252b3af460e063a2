namespace Yorunami.Client;

/// <summary>The base class of active, passive and union skills. All units that have the same skill share its record.</summary>
public class MSkillData : DataBase
{
    private List<MAttachBuff>? mAttachBuff;

    /// <summary>
    /// Whether the skill is a unit's ordinary attack. The table doesn't say so: <see cref="MUnit.skillB"/> sets this when it is
    /// first read.
    /// </summary>
    public bool isOrdinaryAttack { get; set; }

    public ESkillType skillType { get; protected set; }
    public string imageResourceName { get; protected set; } = "";

    /// <summary>The element of the skill, or 0 for that of the unit that uses the skill.</summary>
    public int mElementalId { get; protected set; }

    public int mEffectId { get; protected set; }

    public int mEffectRange { get; protected set; }

    public ESkillTargetType targetType { get; protected set; }

    /// <summary>How many targets the skill has. 99 stands for the whole side.</summary>
    public int skillRange { get; protected set; }

    /// <summary>In how many steps the HP bar shows the damage of a hit.</summary>
    public int damageShowNum { get; protected set; } = 1;

    public ESkillActionType skillActionType { get; protected set; }

    /// <summary>
    /// A number whose meaning depends on <see cref="skillActionType"/>: a count, the length of a cycle, or an added weight.
    /// </summary>
    public int skillActionTypeValue { get; protected set; }

    /// <summary>
    /// The place from which the unit uses the skill: the number of a <see cref="SkillEmitterType"/>, or five digits of which the
    /// first is that number, such as 20003. The other digits matter only to the camera.
    /// </summary>
    public int movementType { get; protected set; }

    /// <summary>
    /// The number of the skill's group. A child skill of the same group is used together with this skill, and a child skill of
    /// another group can replace it.
    /// </summary>
    public int mIsMutex { get; protected set; }

    /// <summary>The chance in per cent that the skill's buffs are laid on a target.</summary>
    public int mAttachBuffRate { get; protected set; } = 100;

    public float skillFactor { get; protected set; }
    public EDependType dependValue { get; protected set; }

    /// <summary>The user's stat from which damage or healing is computed. It is unknown for a skill that does neither.</summary>
    public EDependType PowerStat => skillFactor > 0 ? dependValue : EDependType.UNKNOWN;

    /// <summary>The name of the movement that the unit's figure makes.</summary>
    public string actionAttack { get; protected set; } = "";

    /// <summary>How many milliseconds the camera shakes when the skill hits.</summary>
    public int attackJitterTime { get; protected set; }

    public string? sound { get; protected set; }
    public List<MSkillData> childs { get; } = [];
    public List<BuffEntry> mBuffIds { get; } = [];

    public EElementalType mElementalType => (EElementalType)mElementalId;

    public SkillEmitterType skillEmitterType => (SkillEmitterType)(movementType < 10 ? movementType : movementType / 10000);

    public MEffectList? effectList => MasterDataManage.GetMasterData<MEffectList>(mEffectId);

    public List<MAttachBuff> GetMAttachBuff() => mAttachBuff ??=
        [.. mBuffIds.Select(entry => MasterDataManage.GetMasterData<MAttachBuff>(entry.mAttachBuffId)).OfType<MAttachBuff>()];

    public List<MSkillData> GetChildMSkillDatas() => childs.FindAll(child => child.mIsMutex == mIsMutex);

    public List<MSkillData> GetMutexMSkillDatas() => childs.FindAll(child => child.mIsMutex != mIsMutex);
}
