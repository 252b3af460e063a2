namespace Yorunami.Client;

/// <summary>One action of a battle.</summary>
public class BattleItem(int seed)
{
    private readonly Dictionary<string, List<BattleResultItem>> battleResultItems = [];

    public int randomSeed { get; set; } = seed;

    public UnitLogic attacker { get; set; } = null!;

    public SkillLogic attackerUseSkill { get; set; } = null!;

    public List<UnitLogic> defenders { get; set; } = [];

    /// <summary>What the action does to each of its defenders, one blow for each.</summary>
    public List<BattleTurnStatus> Blows { get; } = [];

    public BattleTurnStatus? battleTurnStatus => Blows.LastOrDefault();

    /// <summary>How often the action strikes its defenders. This is always 1, since no skill strikes them again.</summary>
    public int continuousAttackNum { get; set; } = 1;

    public CameraEffect? cameraEffect { get; set; }

    /// <summary>Whether the action uses up the attacker's energy. Only counter-attacks don't.</summary>
    public bool isClearEnergy { get; set; } = true;

    public bool IsCounterAttack => !isClearEnergy;

    /// <summary>The unit that has taunted the attacker. The action has to aim at this unit. Null without a taunt.</summary>
    public UnitLogic? ForcedTarget { get; set; }

    /// <summary>Whether the action has already laid its skill's buffs on the targets.</summary>
    public bool isSkillSpell { get; private set; }

    /// <summary>Targets can die while the action waits.</summary>
    public void DropDeadDefenders()
    {
        if (attackerUseSkill.skillData.skillType != ESkillType.RESURRECTION) defenders.RemoveAll(defender => defender.IsDead);
    }

    public void AddBattleResultItem(UnitLogic unit, BattleResultItem item)
    {
        battleResultItems.TryAdd(unit.unitUIName, []);
        battleResultItems[unit.unitUIName].Add(item);
    }

    /// <summary>What the stage shows when the action hits the unit, in order, or null if there is nothing.</summary>
    public List<BattleResultItem>? GetBattleResultItems(UnitLogic unit) => battleResultItems.GetValueOrDefault(unit.unitUIName);

    /// <summary>
    /// Gives all targets the skill's buffs. This is called whenever a blow is shown, but only the first call has an effect.
    /// </summary>
    public void SkillSpellTo()
    {
        if (isSkillSpell) return;
        isSkillSpell = true;

        // In a live match these random numbers depend only on the action's seed, so that all clients lay the same buffs.
        var rolls = BattleManage.Running.RollsToLayBuffs(this);
        var caster = new BattleUnitStatus(attacker);
        foreach (var defender in defenders) attackerUseSkill.SpellTo(caster, new BattleUnitStatus(defender), rolls);

        // A skill can have child skills, which lay further buffs. Their targets can be others than those of the skill.
        attackerUseSkill.CalculateAttackerChildSkill(caster, rolls);
    }
}
