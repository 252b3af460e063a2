namespace Yorunami.Client;

/// <summary>A copy of a unit's total stats, taken when a blow is computed. Later changes of the unit don't reach it.</summary>
public sealed class BattleUnitStatus(UnitLogic unit)
{
    public UnitLogic unitLogic { get; } = unit;
    public int totalMaxhp { get; } = unit.maxHP;
    public int totalAttack { get; } = unit.unitData.totalAttack;
    public int totalGuard { get; } = unit.unitData.totalGuard;
    public int totalMagic { get; } = unit.unitData.totalMagic;
    public int totalSpeed { get; } = unit.unitData.totalSpeed;
    public int totalLuck { get; } = unit.unitData.totalLuck;
    public int totalResistant { get; } = unit.unitData.totalResistant;
    public int totalHit { get; } = unit.unitData.totalHit;
    public bool isCrit { get; set; }
    public bool isBeingCrit { get; set; }

    public UserUnitData userUnitData => unitLogic.unitData;
}
