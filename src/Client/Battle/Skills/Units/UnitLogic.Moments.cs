using static Yorunami.Client.EComputingTimeType;

namespace Yorunami.Client;

// The buffs that don't last: each acts only once, at a certain moment of the battle, such as when its holder is hurt. At that
// moment they act before the lasting buffs.
public abstract partial class UnitLogic
{
    private readonly List<BuffLogic> apMaxRunBuff = [], battleBeforeBuffs = [], battleAfterBuffs = [];
    private readonly List<BuffLogic> attackStartBuffs = [], attackHitBuffs = [], attackEndBuffs = [], getHurtBuffs = [];

    // All lists of buffs, in the order in which a buff is searched for.
    private List<BuffLogic>[] BuffLists => field ??=
    [
        apMaxRunBuff, attackStartBuffs, attackHitBuffs, attackEndBuffs, getHurtBuffs, battleAfterBuffs, battleBeforeBuffs,
        attachBuffs,
    ];

    /// <summary>
    /// Keeps a one-time buff until the moment for which it waits, such as when its holder is hurt. A buff that waits for no
    /// moment isn't kept: all that it does happens while it is laid on the unit.
    /// </summary>
    public void AddMomentBuff(BuffLogic buff)
    {
        switch (buff.Moment)
        {
            case AP_Max: AddAPMaxRunBuff(buff); break;
            case Attack_Start: AddAttackStartBuff(buff); break;
            case Attack_Hit: AddAttackHitBuff(buff); break;
            case Attack_End: AddAttackEndBuff(buff); break;
            case Get_Hurt: AddGetHurtBuff(buff); break;
            case Battle_After: AddBattleAfterBuff(buff); break;
            case Battle_Before: AddBattleBeforeBuff(buff); break;
        }
    }

    public void AddAPMaxRunBuff(BuffLogic buff) => apMaxRunBuff.Add(buff);
    public void AddAttackStartBuff(BuffLogic buff) => attackStartBuffs.Add(buff);
    public void AddAttackHitBuff(BuffLogic buff) => attackHitBuffs.Add(buff);
    public void AddAttackEndBuff(BuffLogic buff) => attackEndBuffs.Add(buff);
    public void AddGetHurtBuff(BuffLogic buff) => getHurtBuffs.Add(buff);
    public void AddBattleAfterBuff(BuffLogic buff) => battleAfterBuffs.Add(buff);
    public void AddBattleBeforeBuff(BuffLogic buff) => battleBeforeBuffs.Add(buff);

    public List<BuffLogic> GetAPMaxRunBuffs() => GetBuffBaseLogics(apMaxRunBuff, AP_Max);
    public List<BuffLogic> GetAttackStartBuffs() => GetBuffBaseLogics(attackStartBuffs, Attack_Start);
    public List<BuffLogic> GetAttackHitBuffs() => GetBuffBaseLogics(attackHitBuffs, Attack_Hit);
    public List<BuffLogic> GetAttackEndBuffs() => GetBuffBaseLogics(attackEndBuffs, Attack_End);
    public List<BuffLogic> GetGetHurtBuffs() => GetBuffBaseLogics(getHurtBuffs, Get_Hurt);
    public List<BuffLogic> GetBattleAfterBuffs() => GetBuffBaseLogics(battleAfterBuffs, Battle_After);
    public List<BuffLogic> GetBattleBeforeBuffs() => GetBuffBaseLogics(battleBeforeBuffs, Battle_Before);

    public void ClearApMaxBuff() => apMaxRunBuff.Clear();
    public void ClearAttackStartBuff() => attackStartBuffs.Clear();
    public void ClearAttackHitBuff() => attackHitBuffs.Clear();
    public void ClearAttackEndBuff() => attackEndBuffs.Clear();
    public void ClearGetHureBuff() => getHurtBuffs.Clear();
    public void ClearBattleAfterBuff() => battleAfterBuffs.Clear();
    public void ClearBattleBeforeBuff() => battleBeforeBuffs.Clear();

    private List<BuffLogic> GetBuffBaseLogics(List<BuffLogic> oneTimeBuffs, EComputingTimeType moment) =>
        [.. oneTimeBuffs, .. attachBuffs.Where(buff => buff.Moment == moment)];
}
