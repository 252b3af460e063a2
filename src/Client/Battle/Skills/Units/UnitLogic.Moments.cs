using static Yorunami.Client.EComputingTimeType;

namespace Yorunami.Client;

// The buffs that act at once, each at its moment of a turn. At a moment they come before the lasting ones.
public abstract partial class UnitLogic
{
    private static readonly EComputingTimeType[] MomentsInOrder =
        [AP_Max, Attack_Start, Attack_Hit, Attack_End, Get_Hurt, Battle_After, Battle_Before];

    private readonly List<BuffLogic> momentBuffs = [];

    public void AddMomentBuff(BuffLogic buff)
    {
        if (MomentsInOrder.Contains(buff.Moment))
        {
            momentBuffs.Add(buff);
        }
    }

    public List<BuffLogic> GetAPMaxRunBuffs() => GetBuffBaseLogics(AP_Max);
    public List<BuffLogic> GetAttackStartBuffs() => GetBuffBaseLogics(Attack_Start);
    public List<BuffLogic> GetAttackHitBuffs() => GetBuffBaseLogics(Attack_Hit);
    public List<BuffLogic> GetAttackEndBuffs() => GetBuffBaseLogics(Attack_End);
    public List<BuffLogic> GetGetHurtBuffs() => GetBuffBaseLogics(Get_Hurt);

    public void ClearAttackStartBuff() => ClearMomentBuffs(Attack_Start);
    public void ClearAttackHitBuff() => ClearMomentBuffs(Attack_Hit);
    public void ClearAttackEndBuff() => ClearMomentBuffs(Attack_End);
    public void ClearGetHureBuff() => ClearMomentBuffs(Get_Hurt);

    private List<BuffLogic> GetBuffBaseLogics(EComputingTimeType moment) =>
        [.. momentBuffs.Concat(attachBuffs).Where(buff => buff.Moment == moment)];

    private void ClearMomentBuffs(EComputingTimeType moment) => momentBuffs.RemoveAll(buff => buff.Moment == moment);
}
