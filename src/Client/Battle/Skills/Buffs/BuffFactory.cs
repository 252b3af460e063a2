/*
 * Turns a buff record into the rule object that carries it out. The choice rests only on the
 * target type of the record's category, and the chosen class reads its values from the same
 * record. Each call that finds a match makes a new object, so counts such as turns and elapsed
 * time aren't shared between two buffs laid from one record. Creating a buff doesn't lay it on a
 * unit, as no unit is passed in here.
 */
namespace Yorunami.Client;

public static class BuffFactory
{
    /// <summary>
    /// A record without a category yields a null target type, which falls to the last arm just as
    /// an unlisted type does. Both give null without a log entry, so a new buff class has no effect
    /// through this method until it has its own arm.
    /// </summary>
    public static BuffLogic? Create(MAttachBuff record) => record.buffCategory?.targetType switch
    {
        EBuffTargetType.AttackBuffLogic => new AttackBuffLogic(record),
        EBuffTargetType.MagicBuffLogic => new MagicBuffLogic(record),
        EBuffTargetType.DefenseBuffLogic => new DefenseBuffLogic(record),
        EBuffTargetType.SpeedBuffLogic => new SpeedBuffLogic(record),
        EBuffTargetType.LuckBuffLogic => new LuckBuffLogic(record),
        EBuffTargetType.HitBuffLogic => new HitBuffLogic(record),
        EBuffTargetType.DebuffInvalidBuffLogic => new DebuffInvalidBuffLogic(record),
        EBuffTargetType.InvincibleBuffLogic => new InvincibleBuffLogic(record),
        EBuffTargetType.AutoReplayHpBuffLogic => new AutoReplayHpBuffLogic(record),
        EBuffTargetType.ReboundDamageBuffLogic => new ReboundDamageBuffLogic(record),
        EBuffTargetType.CounterAttckBuffLogic => new CounterAttckBuffLogic(record),
        EBuffTargetType.ShieldBuffLogic => new ShieldBuffLogic(record),
        EBuffTargetType.ResurrectionBuffLogic => new ResurrectionBuffLogic(record),
        EBuffTargetType.MoraleBuffLogic => new MoraleBuffLogic(record),
        EBuffTargetType.BombBuffLogic => new BombBuffLogic(record),
        EBuffTargetType.OutbreakBuffLogic => new OutbreakBuffLogic(record),
        EBuffTargetType.StunLogic => new StunLogic(record),
        EBuffTargetType.SleepBuffLogic => new SleepBuffLogic(record),
        EBuffTargetType.IceBuffLogic => new IceBuffLogic(record),
        EBuffTargetType.ProvocationBuffLogic => new ProvocationBuffLogic(record),
        EBuffTargetType.BanReplyHPBuffLogic => new BanReplyHPBuffLogic(record),
        EBuffTargetType.SealBuffLogic => new SealBuffLogic(record),
        EBuffTargetType.BanCombinationSkillBuffLogic => new BanCombinationSkillBuffLogic(record),
        EBuffTargetType.PoisonBuffLogic => new PoisonBuffLogic(record),
        EBuffTargetType.RemoveAllGainBuffLogic => new RemoveAllGainBuffLogic(record),
        EBuffTargetType.RemoveAllNegativeBuffLogic => new RemoveAllNegativeBuffLogic(record),
        EBuffTargetType.RemoveAllBuffLogic => new RemoveAllBuffLogic(record),
        _ => null,
    };
}
