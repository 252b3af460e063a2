namespace Yorunami.Client;

/// <summary>A unit: one of the player's own, one of another player, or an enemy.</summary>
public sealed partial class UserUnitData
{
    private MUnit? unitMaster;

    /// <summary>One of <see cref="UnitOrigin"/>.</summary>
    public int listType { get; set; } = UnitOrigin.Own;
    public int unitId { get; set; }

    /// <summary>The id of the player to whom the unit belongs. It is negative for an enemy.</summary>
    public int playerId { get; set; }

    public string playerName { get; set; } = "";
    public int exp { get; set; }
    public int lv { get; set; } = 1;

    /// <summary>The unit's id in the table of units, or the enemy's id in the table of enemies.</summary>
    public int mUnitId { get; set; }

    /// <summary>Whether the player hasn't looked at the unit yet.</summary>
    public bool isNew { get; set; }

    /// <summary>Whether the unit's values were read from the table of units.</summary>
    public bool isInit { get; set; }

    /// <summary>Whether the unit has evolved, or can't evolve.</summary>
    public bool isEvolution { get; set; }

    /// <summary>Whether the unit is protected from being sold or used up.</summary>
    public bool isLocked { get; set; }
    public string name { get; set; } = "";
    public int starLevel { get; set; }
    public int maxLevel { get; set; }
    public string imageResourceName { get; set; } = "";
    public EElementalType elementalType { get; set; }
    public MEnemy? mUnemyData { get; set; }
    public MUnitStructureList? structureData { get; set; }
    public MUnitRarity? mUnitRarity { get; set; }

    /// <summary>
    /// The unit's place in its team or wave. In a battle it is counted from 0, and in what is sent to the server from 1.
    /// </summary>
    public int pos { get; set; }
    public bool isSubBoss { get; set; }
    public bool isBoss { get; set; }
    public bool isLeader { get; set; }
    public Vector3 sendSkillPos { get; set; }
    public Vector3 hitPos { get; set; }
    public Vector3 attackPos { get; set; }

    /// <summary>
    /// The unit's skills. The list is empty until <see cref="RefreshSkill(List{DiscData})"/> or, for an enemy,
    /// <see cref="SetMEnemyID"/> has filled it.
    /// </summary>
    public List<MSkillData> skills { get; set; } = [];

    /// <summary>
    /// The discs that the unit wears, or null if they have to be looked up among the player's: see <see cref="GetDiscs"/>.
    /// </summary>
    public List<DiscData>? discDatas { get; set; }

    public int hp { get; set; }
    public int attack { get; set; }
    public int guard { get; set; }
    public int magic { get; set; }
    public int maxHp { get; set; }
    public int speed { get; set; }
    public int luck { get; set; }
    public int resistant { get; set; }
    public int hit { get; set; }

    // What the discs of the unit add to these values.
    public int additionalAttack { get; set; }
    public int additionalGuard { get; set; }
    public int additionalMagic { get; set; }
    public int additionalMaxHp { get; set; }
    public int additionalSpeed { get; set; }
    public int additionalLuck { get; set; }
    public int additionalResistant { get; set; }
    public int additionalHit { get; set; }

    public int totalAttack => attack + additionalAttack;
    public int totalGuard => guard + additionalGuard;
    public int totalMagic => magic + additionalMagic;
    public int totalMaxHp => maxHp + additionalMaxHp;
    public int totalSpeed => speed + additionalSpeed;
    public int totalLuck => luck + additionalLuck;
    public int totalResistant => resistant + additionalResistant;
    public int totalHit => hit + additionalHit;

    /// <summary>
    /// The unit's row in the table of units, or null for an enemy. As long as the unit has neither such a row nor an enemy's,
    /// reading this property looks for an enemy with its id: see <see cref="SetMEnemyID"/>.
    /// </summary>
    public MUnit? mUnitData
    {
        get
        {
            if (unitMaster is null && mUnemyData is null) SetMEnemyID(mUnitId);
            return unitMaster;
        }
        set => unitMaster = value;
    }

    public Sprite? iconBig => field ??= ResoucesManage.LoadSprite(PackedPaths.UnitPortraits + imageResourceName);
    public Sprite? iconSmall => field ??= ResoucesManage.LoadSprite(PackedPaths.UnitCards + imageResourceName);

    /// <summary>The experience that the unit has gained since it reached its level. It is 0 at the highest level.</summary>
    public float nowExp => lv >= maxLevel ? 0 : exp - Growth.ExpAtStartOf(lv, TotalExpToLeave);

    /// <summary>The experience from the unit's level to the next one.</summary>
    public float nowMaxExp => TotalExpToLeave(lv) - Growth.ExpAtStartOf(lv, TotalExpToLeave);

    public bool IsMainUnit => DataManage.GetInstance().playerData?.mainUnitId == unitId;

    /// <summary>Whether the unit can't join a team, because it is only meant to strengthen others or to be sold.</summary>
    public bool IsOnlyMaterial =>
        mUnitData?.specialType is UnitSpecialType.AwakeMaterial or UnitSpecialType.ExpUnit or UnitSpecialType.GoldUnit;

    /// <summary>The experience that the unit gives when it is used to strengthen another one.</summary>
    public int MaterialExp => Growth.MaterialExp(lv, mUnitData?.MaterialExp ?? 0);

    public static UserUnitData Create(BattleUnitData battleUnit)
    {
        var unit = new UserUnitData
        {
            unitId = battleUnit.unitId,
            playerId = battleUnit.playerId,
            pos = battleUnit.unitPos - 1, // BattleUnitData counts the places from 1.
            isBoss = battleUnit.isBoss,
            isSubBoss = battleUnit.isSubBoss,
        };
        if (battleUnit.isNpc)
        {
            unit.SetMEnemyID(battleUnit.unitMId);
        }
        else
        {
            unit.lv = battleUnit.lv;
            unit.SetMUnitID(battleUnit.unitMId);
            unit.discDatas = battleUnit.mDiscs;
            unit.Equip(battleUnit.mDiscs);
        }

        unit.hp = unit.totalMaxHp;
        return unit;
    }

    /// <summary>
    /// Makes a unit that is only shown and belongs to nobody. Its id is negative, so that it isn't mistaken for one of the
    /// player's.
    /// </summary>
    public static UserUnitData Preview(int masterId, int level = 1)
    {
        var unit = new UserUnitData { listType = UnitOrigin.Preview, unitId = -masterId, lv = level };
        unit.SetMUnitID(masterId);
        unit.RefreshSkill([]);
        return unit;
    }

    /// <summary>Makes a copy that shows this unit as it would be in another form or at another level.</summary>
    /// <param name="masterId">The form's id in the table of units.</param>
    public UserUnitData Grown(int masterId, int level, int experience)
    {
        var grown = new UserUnitData();
        grown.CopyTo(this); // Copies from this unit, in spite of the name.
        grown.lv = level;
        grown.exp = experience;
        grown.listType = UnitOrigin.Preview;
        grown.SetMUnitID(masterId);
        return grown;
    }

    /// <summary>
    /// Sets the unit's id in the table of units. The first call also reads the unit's values from there, for its present level.
    /// </summary>
    public void SetMUnitID(int unitMId)
    {
        mUnitId = unitMId;
        if (isInit) return;
        if (MasterDataManage.GetMasterData<MUnit>(unitMId) is not { } master)
        {
            EngineLog.Warning($"this.mUnitId:{unitMId}");
            return;
        }

        TakeLooks(master);
        TakeStats(master);
        unitMaster = master;
        isInit = true;
        isEvolution |= master.mUnitIdAfterEvolution == 0;
        isLocked |= master.specialType == UnitSpecialType.LockUnit;
    }

    /// <summary>
    /// Makes this unit an enemy, and reads all its values from the table of enemies. In a raid, the id can also be that of a
    /// raid boss.
    /// </summary>
    public void SetMEnemyID(int unitMId)
    {
        mUnitId = unitMId;
        var raidBoss = BattleData.GetInstance().isRaid ? MasterDataManage.GetMasterData<MRaidBoss>(unitMId) : null;
        var enemy = raidBoss?.mEnemy ?? MasterDataManage.GetMasterData<MEnemy>(unitMId);
        if (enemy is null)
        {
            isInit = false; // So SetMUnitID can still read the values of a unit.
            return;
        }

        mUnemyData = enemy;
        name = enemy.name;
        lv = enemy.lv;
        imageResourceName = enemy.imageResourceName;
        structureData = enemy.structureData;
        sendSkillPos = enemy.firePos;
        hitPos = enemy.hitPos;
        attackPos = enemy.attackPos;
        speed = enemy.speed;
        luck = enemy.luck;
        hit = enemy.mHit;
        resistant = enemy.resistant;
        attack = enemy.attack;
        guard = enemy.guard;
        magic = enemy.magic;
        hp = maxHp = enemy.hp;
        elementalType = (EElementalType)enemy.mElementalId;
        skills = enemy.GetSkills();
    }

    public List<DiscData> GetDiscs()
    {
        if (discDatas is not null) return discDatas;

        // A preview made by Grown has the id of one of the player's units, but wears no discs.
        return listType == UnitOrigin.Preview ? [] : DataManage.GetInstance().GetUnitDisc(unitId);
    }

    /// <summary>Adds the bonuses of discs to those that the unit already has.</summary>
    public void RefreshDiscUnitAttribute(List<DiscData> discList) => DiscLogic.StrengthenUnitAttribute(this, discList);

    /// <summary>Sets <see cref="skills"/> to the unit's own skills and those of the discs.</summary>
    public void RefreshSkill(List<DiscData> discList)
    {
        if (unitMaster is null) return;
        MSkillData?[] all = [unitMaster.skillB, unitMaster.skillC, .. discList.Select(disc => disc.skill), unitMaster.skillA];
        skills = [.. all.OfType<MSkillData>()];
    }

    /// <summary>Adds the skills of the discs to a list.</summary>
    public static void RefreshSkill(List<MSkillData> skills, List<DiscData> discList) =>
        skills.AddRange(discList.Select(disc => disc.skill).OfType<MSkillData>());

    /// <summary>Computes the unit's bonuses and skills again, after its discs have changed.</summary>
    /// <param name="isRefreshHp">Has no effect: the unit's HP stay as they are.</param>
    public void UIRefreshDiscUnit(bool isRefreshHp = false)
    {
        additionalAttack = additionalGuard = additionalMagic = additionalMaxHp = 0;
        additionalSpeed = additionalLuck = additionalResistant = additionalHit = 0;
        Equip(GetDiscs());
    }

    /// <summary>
    /// Copies the id, the owner and the progress of another unit into this one, but nothing that is read from the tables.
    /// </summary>
    public void CopyTo(UserUnitData value)
    {
        unitId = value.unitId;
        exp = value.exp;
        lv = value.lv;
        isEvolution = value.isEvolution;
        isLocked = value.isLocked;
        listType = value.listType;
        playerId = value.playerId;
    }

    /// <summary>The copy and this unit share their lists of skills and discs.</summary>
    public UserUnitData Clone() => (UserUnitData)MemberwiseClone();

    internal static int TotalExpToLeave(int level) => MasterDataManage.Require<MUnitLevel>(level).exp;

    private void Equip(List<DiscData> discs)
    {
        RefreshDiscUnitAttribute(discs);
        RefreshSkill(discs);
    }

    private void TakeLooks(MUnit master)
    {
        name = master.name;
        starLevel = master.StarLevel;
        maxLevel = master.MaxLevel;
        mUnitRarity = master.mUnitRarity;
        imageResourceName = master.imageRsourceName;
        structureData = master.structureData;
        sendSkillPos = master.firePos;
        hitPos = master.hitPos;
        elementalType = master.mElementalType;
    }

    private void TakeStats(MUnit master)
    {
        speed = master.speed;
        luck = master.luck;
        hit = master.mHit;
        resistant = master.resistant;
        attack = Growth.Stat(master.minAttack, master.maxAttack, lv);
        magic = Growth.Stat(master.minMagic, master.maxMagic, lv);
        guard = Growth.Stat(master.minGuard, master.maxGuard, lv);
        hp = maxHp = Growth.Stat(master.minHp, master.maxHp, lv);
    }
}
