/*
 * Names what a disc changes. MDisc casts table cells straight to these numbers, so renumbering
 * changes existing rows' meaning.
 */
namespace Yorunami.Client;

public enum EDiscTargetType
{
    UNKNOW = 0,
    MAXHP = 1,
    ATTACK = 2,
    DEFENSE = 3,
    MAGIC = 4,
    SPEED = 5,
    LUCK = 6,
    RESISTANT = 7,
    SKILL_CDTIME = 8,
    SKILL_FACTOR = 9,
    SKILL_TARGET_RANGE = 10,
    SKILL_ADD_BUFF = 11,
    SKILL_ADD_DEBUFF = 12,
    SKILL_ELEMENTAL = 13,
    SKILL_ADD_CHILD_SKILL = 14,
    HIT = 15,
}
