/*
 * Sorts result types into new buffs and removed buffs; types such as HP or MISS are neither.
 */
using static Yorunami.Client.BattleResultItemType;

namespace Yorunami.Client;

public static class BattleResultItemTypes
{
    /// <summary>
    /// MAXHP_BUFF and BUFF_CAST give false here, despite their names.
    /// </summary>
    public static bool IsBuffInstall(this BattleResultItemType type) =>
        type is UNKNOWN or STUN_BUFF or SLEEP_BUFF or ICE_BUFF or BAN_COMBINATION;

    public static bool IsBuffRemoval(this BattleResultItemType type) => type is REMOVE_BUFF or REMOVE_BAN_COMBINATION_BUFF
        or REMOVE_STUN_HARMFUL_SKILL_BUFF or REMOVE_SLEEP_BUFF or REMOVE_SLEEP_BUFF_GET_HURT or REMOVE_ICE_BUFF;
}
