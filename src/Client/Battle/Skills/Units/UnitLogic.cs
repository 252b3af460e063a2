namespace Yorunami.Client;

/// <summary>
/// The state of one unit in a battle. It has a copy of the unit's record, so the player's own record never changes.
/// </summary>
public abstract partial class UnitLogic
{
    protected UnitLogic(UserUnitData? userUnitData)
    {
        unitData = userUnitData?.Clone() ?? new UserUnitData();
        unitData.hp = maxHP;
        InitSkill();
    }

    public UserUnitData unitData { get; protected set; }

    /// <summary>The name by which the unit's view, reports and touch events find it.</summary>
    public string unitUIName { get; set; } = "";

    /// <summary>The unit's number among the heroes or among the monsters, from 0.</summary>
    public int index { get; set; }

    /// <summary>Whether the unit acts by itself because its player has left the match.</summary>
    public bool isHosting { get; set; }

    public bool debugInvincible { get; set; }

    public int shield { get; set; }

    public abstract bool IsFriendSide { get; }

    public virtual int unitId => unitData.unitId;

    public virtual EElementalType elementalType => unitData.elementalType;

    /// <summary>The unit that has to be attacked to strike back at this one.</summary>
    public virtual UnitLogic? StrikeBackTarget => this;

    public int hp => unitData.hp;

    public int maxHP => unitData.totalMaxHp;

    /// <summary>
    /// The HP of which poison, bombs and shields take a percentage. For most units this is the maximum HP. For a raid boss it is
    /// much less, because the boss's maximum HP lasts for many fights.
    /// </summary>
    public int hpForEffects => unitData.mUnemyData is { hp_for_effects: > 0 and var own } ? own : maxHP;

    /// <summary>The unit's HP in whole per cent of its maximum HP.</summary>
    public int hpProportion => PercentOfMaxHp(hp);

    public bool isBoss => unitData.isBoss;

    public bool isSubBoss => unitData.isSubBoss;

    public int PercentOfMaxHp(int amount) => (int)(amount * 100L / Math.Max(maxHP, 1));

    public int AddHP(int amount)
    {
        if (debugInvincible) return hp;
        unitData.hp = (int)Math.Max(Math.Min((long)hp + amount, maxHP), 0);
        if (hp < 1) Kill();

        return hp;
    }

    /// <summary>
    /// Changes the unit's maximum HP. A rise also heals the unit by the amount. A fall leaves its HP as they are, even above the
    /// maximum, until they change the next time.
    /// </summary>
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

    /// <summary>Lets the numbers of this side's units begin at 0 again, for the next battle.</summary>
    public abstract void Clear();

    public override string ToString() => unitUIName;
}
