namespace Yorunami.Client;

/// <summary>What active, passive and union skills share. Every holder of a skill shares its one record.</summary>
public class MSkillData : DataBase
{
    private List<MAttachBuff>? mAttachBuff;

    /// <summary>Set for good once some unit has resolved the skill as its skill B.</summary>
    public bool isOrdinaryAttack { get; set; }

    public ESkillType skillType { get; protected set; }
    public string imageResourceName { get; protected set; } = "";

    /// <summary>0 takes the element of the unit that uses the skill.</summary>
    public int mElementalId { get; protected set; }

    public int mEffectId { get; protected set; }
    public int mEffectRange { get; protected set; }
    public ESkillTargetType targetType { get; protected set; }

    /// <summary>The number of targets; 99 is the whole side.</summary>
    public int skillRange { get; protected set; }

    /// <summary>Into how many parts the HP bar divides a hit.</summary>
    public int damageShowNum { get; protected set; } = 1;

    public ESkillActionType skillActionType { get; protected set; }

    /// <summary>A count, a cycle length or a weight bonus, as <see cref="skillActionType"/> has it.</summary>
    public int skillActionTypeValue { get; protected set; }

    public int movementType { get; protected set; }

    /// <summary>Children of the same group run with the skill; the others can stand in for it.</summary>
    public int mIsMutex { get; protected set; }

    /// <summary>The chance in per cent that the skill's buffs are installed.</summary>
    public int mAttachBuffRate { get; protected set; } = 100;

    public float skillFactor { get; protected set; }
    public EDependType dependValue { get; protected set; }

    /// <summary>The stat by which its damage or healing goes, if it does any.</summary>
    public EDependType Power => skillFactor > 0 ? dependValue : EDependType.UNKNOWN;
    public string actionAttack { get; protected set; } = "";

    /// <summary>Milliseconds of camera shake at the hit.</summary>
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
