/*
 * Numbers the events that an effect's rows can time.
 */
namespace Yorunami.Client;

public enum EEventEffectType
{
    /// <summary>
    /// MEffect.DecodeEvent drops events of this type.
    /// </summary>
    UNKNOWN = -1,
    FINISH = 0,
    ATTACK = 1,
    DIE = 2,
    RUN = 3,
}
