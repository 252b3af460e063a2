/*
 * Joins one row of the unit table with the records that it refers to. Decode stores only numbers
 * and ids, so it needs no other table. The properties look up the base, rarity, attribute, type
 * and skill records when they are read, or forward to the base and rarity records. A skill is
 * reached through a disc: the base record gives a disc id, and the MDisc with that id grants the
 * skill.
 */
namespace Yorunami.Client;

/// <summary>
/// One form of a unit, such as that with five stars. A "min" stat is the value at level 1, and a "max" stat what each further
/// level adds.
/// </summary>
public sealed class MUnit : MDataCache
{
    public int id { get; private set; }
    public int mUnitBaseId { get; private set; }
    [AttName("m_unit_rarity_id")] public int mUnitRairtyId { get; private set; }
    [AttName("hp")] public int minHp { get; private set; }
    [AttName("hp_growth")] public int maxHp { get; private set; }
    [AttName("attack")] public int minAttack { get; private set; }
    [AttName("attack_growth")] public int maxAttack { get; private set; }
    [AttName("guard")] public int minGuard { get; private set; }
    [AttName("guard_growth")] public int maxGuard { get; private set; }
    [AttName("magic")] public int minMagic { get; private set; }
    [AttName("magic_growth")] public int maxMagic { get; private set; }
    public UnitSpecialType specialType { get; private set; }

    /// <summary>The id of the form to which the unit evolves, or 0 if it can't.</summary>
    public int mUnitIdAfterEvolution { get; private set; }

    public int mUnitIdAfterAwake { get; private set; }

    public int mUnitSlotPatternId { get; private set; }
    public int mHit { get; private set; } = 100;
    public int mUnitEvolutionId { get; private set; }

    public MUnitBase mUnitBase => field ??= MasterDataManage.Require<MUnitBase>(mUnitBaseId);
    public MUnitRarity mUnitRarity => field ??= MasterDataManage.Require<MUnitRarity>(mUnitRairtyId);
    /// <summary>
    /// A record that is found is kept, but a null isn't, so each read then repeats the lookup. The
    /// same holds for the type and the skills.
    /// </summary>
    public MUnitAttribute? mUnitAttributeData => field ??= MasterDataManage.GetMasterData<MUnitAttribute>(mUnitAttributeId);
    public MUnitType? mUnitTypeData => field ??= MasterDataManage.GetMasterData<MUnitType>(mUnitTypeId);

    /// <summary>
    /// Values forwarded from the base record are the same in all forms with one mUnitBaseId, while
    /// the HP, attack, guard and magic above belong to the single form.
    /// </summary>
    public string name => mUnitBase.name;
    public string description => mUnitBase.description;
    public int mElementalId => mUnitBase.mElementalId;
    public MUnitStructureList? structureData => mUnitBase.structureData;
    public Vector3 hitPos => mUnitBase.hitPos;
    public Vector3 firePos => mUnitBase.firePos;
    public int speed => mUnitBase.speed;
    public int resistant => mUnitBase.resistant;
    public int luck => mUnitBase.luck;
    public int mUnitAttributeId => mUnitBase.mUnitAttributeId;
    public int mUnitTypeId => mUnitBase.mUnitTypeId;
    public string? mVoiceId => mUnitBase.mVoiceId;
    public string imageRsourceName => mUnitBase.imageResourceName;
    public centerSlotType centerSlotReference => mUnitBase.centerSlotReference;
    /// <inheritdoc cref="MUnitBase.mUnitIdAtlas"/>
    public int mUnitAtlasId => mUnitBase.mUnitIdAtlas;
    public int mUnitCategoryId => mUnitBase.mUnitCategoryId;
    /// <summary>
    /// If the base has shouts, each read draws a battle random number, so an extra read shifts the
    /// draws that follow.
    /// </summary>
    public string? shoutSound => mUnitBase.shoutSound;
    public string? exclusiveSound => mUnitBase.shoutSound;

    // After a gacha draw (victorySound) and when its figure is touched (topUnitSound), the unit introduces itself.
    public string victorySound => mUnitBase.serifVoice;
    public string topUnitSound => mUnitBase.serifVoice;

    public string deathSound => mUnitBase.deadVoice;
    public EElementalType mElementalType => (EElementalType)mElementalId;

    public int StarLevel => mUnitRarity.rairtyNum;
    public int MaxLevel => mUnitRarity.maxLevel;
    public int MaterialExp => mUnitRarity.trainingAcquiredExp;

    public MSkillData? skillA => field ??= SkillOf(mUnitBase.mDiscIdSkillA);

    /// <summary>
    /// Null unless skill A is passive and has the leader flag; an active skill there doesn't count.
    /// </summary>
    public MPassiveSkill? LeaderSkill => skillA is MPassiveSkill { isLeader: true } skill ? skill : null;

    /// <summary>
    /// The first read that finds the skill also marks its shared record, so isOrdinaryAttack can
    /// still be false before that read.
    /// </summary>
    public MSkillData? skillB => field ??= ResolveOrdinaryAttack();

    /// <summary>
    /// Null without a skill B, and UNKNOWN if that skill's factor is 0 or less.
    /// </summary>
    public EDependType? PowerStat => skillB?.PowerStat;

    public MSkillData? skillC => field ??= SkillOf(mUnitBase.mDiscIdSkillC);

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        mUnitBaseId = row.Int(1);
        mUnitRairtyId = row.Int(2);
        minHp = row.Int(3);
        maxHp = row.Int(4);
        minAttack = row.Int(5);
        maxAttack = row.Int(6);
        minGuard = row.Int(7);
        maxGuard = row.Int(8);
        minMagic = row.Int(9);
        maxMagic = row.Int(10);
        specialType = (UnitSpecialType)row.Int(11);
        mUnitIdAfterEvolution = row.OptionalInt(13);
        mUnitIdAfterAwake = row.OptionalInt(14);
        mUnitSlotPatternId = row.Int(15);
        mHit = row.Int(16);
        cacheKey = id;

        // The row with the items that an evolution costs. It counts only if there is a form to which the unit evolves.
        mUnitEvolutionId = row.IsEmpty(13) ? 0 : row.Int(12);
    }

    public MUnitSlotPattern? SlotPattern => MasterDataManage.GetMasterData<MUnitSlotPattern>(mUnitSlotPatternId);

    public MSkillData? GetSkillByDiskId(int discId) => MasterDataManage.GetMasterData<MDisc>(discId)?.GrantedSkill;

    /// <summary>
    /// A disc id below 1 means that the unit has no such skill, and gives null without a lookup.
    /// </summary>
    private MSkillData? SkillOf(int discId) => discId < 1 ? null : GetSkillByDiskId(discId);

    /// <summary>
    /// Null has two causes, and only one is logged: a disc id of 0 returns null quietly, while a
    /// disc id of 57 that leads to no skill also writes a warning.
    /// </summary>
    private MSkillData? ResolveOrdinaryAttack()
    {
        var skill = SkillOf(mUnitBase.mDiscIdSkillB);
        if (skill is not null)
            skill.isOrdinaryAttack = true;
        else if (mUnitBase.mDiscIdSkillB > 0)
            Log.Warning($"unitId:{mUnitBaseId}");
        return skill;
    }
}
