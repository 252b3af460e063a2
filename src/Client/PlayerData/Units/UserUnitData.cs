namespace Yorunami.Client;

/// <summary>A unit anywhere in the client: the player's, another player's, one on display, or an enemy.</summary>
public sealed partial class UserUnitData
{
    private MUnit? unitMaster;

    public int listType { get; set; } = UnitOrigin.Own;
    public int unitId { get; set; }

    /// <summary>Negative for an enemy.</summary>
    public int playerId { get; set; }

    public string playerName { get; set; } = "";
    public int exp { get; set; }
    public int lv { get; set; } = 1;

    /// <summary>The id of the unit's master record, or of the enemy's.</summary>
    public int mUnitId { get; set; }

    public bool isNew { get; set; }
    public bool isInit { get; set; }
    public bool isEvolution { get; set; }
    public bool isLocked { get; set; }
    public string name { get; set; } = "";
    public int starLevel { get; set; }
    public int maxLevel { get; set; }
    public string imageResourceName { get; set; } = "";
    public EElementalType elementalType { get; set; }
    public MEnemy? mUnemyData { get; set; }
    public MUnitStructureList? structureData { get; set; }
    public MUnitRarity? mUnitRarity { get; set; }

    public int pos { get; set; }
    public bool isSubBoss { get; set; }
    public bool isBoss { get; set; }
    public bool isLeader { get; set; }
    public Vector3 sendSkillPos { get; set; }
    public Vector3 hitPos { get; set; }
    public Vector3 attackPos { get; set; }

    /// <summary>In battle order, the ordinary attack first. Empty until the list has been built.</summary>
    public List<MSkillData> skills { get; set; } = [];

    /// <summary>The unit's discs when they are not among those that the player owns.</summary>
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
    /// The unit's master record. Asking a record that has no master of either kind tries to bind it as an enemy.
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

    /// <summary>The experience gathered within the current level.</summary>
    public float nowExp => lv >= maxLevel ? 0 : exp - Growth.ExpAtStartOf(lv, ExpToLeave);

    /// <summary>The span of the current level.</summary>
    public float nowMaxExp => ExpToLeave(lv) - Growth.ExpAtStartOf(lv, ExpToLeave);

    /// <summary>The unit that stands for the player. Before the login there is none.</summary>
    public bool IsMainUnit => DataManage.GetInstance().playerData?.mainUnitId == unitId;

    /// <summary>It exists to be fed or sold, and joins no team.</summary>
    public bool IsOnlyMaterial =>
        mUnitData?.specialType is UnitSpecialType.AwakeMaterial or UnitSpecialType.ExpUnit or UnitSpecialType.GoldUnit;

    public int MaterialExp => Growth.MaterialExp(lv, mUnitData?.MaterialExp ?? 0);

    public static UserUnitData Create(BattleUnitData battleUnit)
    {
        var unit = new UserUnitData
        {
            unitId = battleUnit.unitId,
            playerId = battleUnit.playerId,
            pos = battleUnit.unitPos - 1,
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

    /// <summary>A form that nobody owns, at that level. Its id is negative, so that no owned unit is taken for it.</summary>
    public static UserUnitData Preview(int masterId, int level = 1)
    {
        var unit = new UserUnitData { listType = UnitOrigin.Preview, unitId = -masterId, lv = level };
        unit.SetMUnitID(masterId);
        unit.UIRefreshDiscUnit();
        return unit;
    }

    /// <summary>A preview of this very unit in another form or at another level, with the stats that it would have.</summary>
    public UserUnitData Grown(int masterId, int level, int experience)
    {
        var grown = new UserUnitData();
        grown.CopyTo(this);
        (grown.lv, grown.exp, grown.listType) = (level, experience, UnitOrigin.Preview);
        grown.SetMUnitID(masterId);
        return grown;
    }

    /// <summary>Binds the master record and computes the stats at the current level. Later calls only change the id.</summary>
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
    /// Takes everything from an enemy's master record; in a raid, from the raid boss of that id if there is one.
    /// </summary>
    public void SetMEnemyID(int unitMId)
    {
        mUnitId = unitMId;
        var raidBoss = BattleData.GetInstance().isRaid ? MasterDataManage.GetMasterData<MRaidBoss>(unitMId) : null;
        if ((raidBoss?.mEnemy ?? MasterDataManage.GetMasterData<MEnemy>(unitMId)) is not { } enemy)
        {
            isInit = false;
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

    /// <summary>A preview wears none, whichever unit has its id.</summary>
    public List<DiscData> GetDiscs() =>
        discDatas ?? (listType == UnitOrigin.Preview ? [] : DataManage.GetInstance().GetUnitDisc(unitId));

    /// <summary>Adds the discs' bonuses to those that the unit already has.</summary>
    public void RefreshDiscUnitAttribute(List<DiscData> discList) => DiscLogic.StrengthenUnitAttribute(this, discList);

    /// <summary>Lists the ordinary attack, the special skill, the discs' skills and the leader skill, in this order.</summary>
    public void RefreshSkill(List<DiscData> discList)
    {
        if (unitMaster is not null)
        {
            MSkillData?[] all = [unitMaster.skillB, unitMaster.skillC, .. discList.Select(disc => disc.skill), unitMaster.skillA];
            skills = [.. all.OfType<MSkillData>()];
        }
    }

    public static void RefreshSkill(List<MSkillData> skills, List<DiscData> discList) =>
        skills.AddRange(discList.Select(disc => disc.skill).OfType<MSkillData>());

    /// <summary>Computes bonuses and skills afresh from the discs worn now. The HP stay, whatever the flag says.</summary>
    public void UIRefreshDiscUnit(bool isRefreshHp = false)
    {
        additionalAttack = additionalGuard = additionalMagic = additionalMaxHp = 0;
        additionalSpeed = additionalLuck = additionalResistant = additionalHit = 0;
        Equip(GetDiscs());
    }

    /// <summary>Takes identity and progress from <paramref name="value"/>, but no master record, stat or skill.</summary>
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

    /// <summary>The copy shares the lists of skills and discs.</summary>
    public UserUnitData Clone() => (UserUnitData)MemberwiseClone();

    internal static int ExpToLeave(int level) => MasterDataManage.Require<MUnitLevel>(level).exp;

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
