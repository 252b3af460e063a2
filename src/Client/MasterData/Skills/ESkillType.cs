/*
 * Active and union skills read this from their tables; passive skills leave it 0.
 */
namespace Yorunami.Client;

public enum ESkillType
{
    ATTACK = 1,
    DEFENSE = 2,
    RESTORE = 3,
    BUFF = 4,
    DEBUFF = 5,
    RESURRECTION = 6,
}
