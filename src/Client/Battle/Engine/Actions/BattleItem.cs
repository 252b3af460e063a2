namespace Yorunami.Client;

/// <summary>One action: who acts, with what, on whom, with which seed, and what each unit has to show of it.</summary>
public class BattleItem(int seed)
{
    private readonly Dictionary<string, List<BattleResultItem>> battleResultItems = [];

    public int randomSeed { get; set; } = seed;

    public UnitLogic attacker { get; set; } = null!;

    public SkillLogic attackerUseSkill { get; set; } = null!;

    public List<UnitLogic> defenders { get; set; } = [];

    /// <summary>The pairs that have been computed, one for each defender.</summary>
    public List<BattleTurnStatus> Turns { get; } = [];

    public BattleTurnStatus? battleTurnStatus => Turns.LastOrDefault();

    public int continuousAttackNum { get; set; } = 1;

    public CameraEffect? cameraEffect { get; set; }

    /// <summary>False for a counter-attack, which costs no energy.</summary>
    public bool isClearEnergy { get; set; } = true;

    /// <summary>The taunter that the action has to go to, wherever the player aims.</summary>
    public UnitLogic? ForcedTarget { get; set; }

    /// <summary>The skill's buffs have been laid.</summary>
    public bool isSkillSpell { get; private set; }

    /// <summary>Those who fell while the action waited are out of its reach, unless it raises the dead.</summary>
    public void DropDeadDefenders()
    {
        if (attackerUseSkill.skillData.skillType != ESkillType.RESURRECTION) defenders.RemoveAll(defender => defender.IsDead);
    }

    public void AddBattleResultItem(UnitLogic unit, BattleResultItem item)
    {
        battleResultItems.TryAdd(unit.unitUIName, []);
        battleResultItems[unit.unitUIName].Add(item);
    }

    /// <summary>What is shown at the hit on a unit, in order; none when the action filed nothing for it.</summary>
    public List<BattleResultItem>? GetBattleResultItems(UnitLogic unit) => battleResultItems.GetValueOrDefault(unit.unitUIName);

    /// <summary>
    /// Lays the skill's buffs, at the first hit that is shown. The rolls come from a generator of their own: by then time,
    /// camera and voices have moved the battle's, and differently on each client of a match.
    /// </summary>
    public void SkillSpellTo()
    {
        if (isSkillSpell) return;
        isSkillSpell = true;
        var rolls = BattleManage.Running.RollsToLayBuffs(this);
        var caster = new BattleUnitStatus(attacker);
        foreach (var defender in defenders) attackerUseSkill.SpellTo(caster, new BattleUnitStatus(defender), rolls);
        attackerUseSkill.CalculateAttackerChildSkill(caster, rolls);
    }
}
