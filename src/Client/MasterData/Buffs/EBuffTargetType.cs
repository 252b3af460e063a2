/*
 * Gives names to the numbers in column 8 of a buff category's row, which
 * MAttachBuffCategory.Decode casts to targetType.
 */
namespace Yorunami.Client;

/// <summary>The logic in the battle that carries out the buffs of a category.</summary>
public enum EBuffTargetType
{
    /// <summary>
    /// The numbers must match the table, since the cast checks nothing: 27 becomes IceBuffLogic,
    /// while 0 becomes a value without a name.
    /// </summary>
    AttackBuffLogic = 1,
    MagicBuffLogic = 2,
    DefenseBuffLogic = 3,
    SpeedBuffLogic = 4,
    LuckBuffLogic = 5,
    DebuffInvalidBuffLogic = 6,
    InvincibleBuffLogic = 7,
    AutoReplayHpBuffLogic = 8,
    ReboundDamageBuffLogic = 9,
    CounterAttckBuffLogic = 10,
    ShieldBuffLogic = 11,
    ResurrectionBuffLogic = 12,
    MoraleBuffLogic = 13,
    BombBuffLogic = 14,
    OutbreakBuffLogic = 15,
    CHANGE_PROPERTY = 16,
    StunLogic = 17,
    SleepBuffLogic = 18,
    ProvocationBuffLogic = 19,
    BanReplyHPBuffLogic = 20,
    SealBuffLogic = 21,
    BanCombinationSkillBuffLogic = 22,
    PoisonBuffLogic = 23,
    RemoveAllGainBuffLogic = 24,
    RemoveAllNegativeBuffLogic = 25,
    RemoveAllBuffLogic = 26,
    IceBuffLogic = 27,
    HitBuffLogic = 28,
}
