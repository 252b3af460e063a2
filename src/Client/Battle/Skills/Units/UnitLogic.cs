namespace Yorunami.Client;

/// <summary>The battle state of one fighter. It works on its own copy of the unit's record, never on the player's.</summary>
public abstract partial class UnitLogic
{
    protected UnitLogic(UserUnitData? userUnitData)
    {
        unitData = userUnitData?.Clone() ?? new UserUnitData();
        unitData.hp = maxHP;
        InitSkill();
    }

    public UserUnitData unitData { get; protected set; }

    /// <summary>The key of the unit's view, of its result items and of its touch events.</summary>
    public string unitUIName { get; set; } = "";

    /// <summary>The running number within its class; a hero's slot among those that are ready.</summary>
    public int index { get; set; }

    /// <summary>Its player has left the match, and it acts by itself.</summary>
    public bool isHosting { get; set; }

    public bool debugInvincible { get; set; }

    public int shield { get; set; }

    public abstract bool IsFriendSide { get; }

    public virtual int unitId => unitData.unitId;

    public virtual EElementalType elementalType => unitData.elementalType;

    public int hp => unitData.hp;

    public int maxHP => unitData.totalMaxHp;

    /// <summary>
    /// What poison, bombs, shields and the like take their per cent of: a raid boss has the HP for many fights, and would lose it
    /// to them alone.
    /// </summary>
    public int hpForEffects => unitData.mUnemyData is { hp_for_effects: > 0 and var own } ? own : maxHP;

    public int hpProportion => ShareOfMaxHp(hp);

    public bool isBoss => unitData.isBoss;

    public bool isSubBoss => unitData.isSubBoss;

    /// <summary>A unit without HP is dead, and stays so when healed: only a resurrection brings it back.</summary>
    public virtual UnitLogicActionStatus status
    {
        get => hp < 1 ? field = UnitLogicActionStatus.Die : field;
        set
        {
            field = value;
            EngineEventManager.Post(EngineEventType.UnitLogicActionStatusChange, this);
        }
    }

    public bool IsDead => status is UnitLogicActionStatus.Die or UnitLogicActionStatus.WaitResurrection;

    /// <summary>Whole per cent of the maximum HP.</summary>
    public int ShareOfMaxHp(int amount) => (int)(amount * 100L / Math.Max(maxHP, 1));

    /// <returns>The new HP.</returns>
    public int AddHP(int amount)
    {
        if (debugInvincible) return hp;
        unitData.hp = (int)Math.Max(Math.Min((long)hp + amount, maxHP), 0);
        if (hp < 1) status = UnitLogicActionStatus.Die;

        return hp;
    }

    public void AddMaxHP(int amount)
    {
        unitData.additionalMaxHp += amount;
        if (amount > 0) AddHP(amount);
    }

    public void AddAttack(int attack) => unitData.additionalAttack += attack;

    public void AddMagic(int magic) => unitData.additionalMagic += magic;

    public void AddGuard(int guard) => unitData.additionalGuard += guard;

    public void AddLuck(int luck) => unitData.additionalLuck += luck;

    public void AddHit(int hit) => unitData.additionalHit += hit;

    /// <summary>Called when the unit's view is destroyed.</summary>
    public virtual void Clear()
    {
    }

    public override string ToString() => unitUIName;
}
