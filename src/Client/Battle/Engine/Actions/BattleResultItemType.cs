namespace Yorunami.Client;

public enum BattleResultItemType
{
    /// <summary>A new buff of a kind for which this enum has no value of its own.</summary>
    UNKNOWN = 0,
    HP = 1,
    MAXHP_BUFF = 2,
    CRIT = 3,
    REMOVE_BUFF = 4,
    STUN_BUFF = 5,
    SLEEP_BUFF = 6,
    ICE_BUFF = 7,

    /// <summary>A blow whose element is strong against the defender's.</summary>
    STRIKE = 8,

    /// <summary>A blow whose element is weak against the defender's.</summary>
    WEAK_ATTACK = 9,
    RESURRECTION = 10,
    BAN_COMBINATION = 11,

    /// <summary>A buff that was laid or has acted. The stage shows its name.</summary>
    BUFF_CAST = 12,
    REMOVE_BAN_COMBINATION_BUFF = 13,
    REMOVE_STUN_HARMFUL_SKILL_BUFF = 14,
    REMOVE_SLEEP_BUFF = 15,
    REMOVE_SLEEP_BUFF_GET_HURT = 16,
    REMOVE_ICE_BUFF = 17,
    MISS = 18,
}
