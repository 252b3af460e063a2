/*
 * The skill tables store these numbers, so renumbering a member retargets skills.
 */
namespace Yorunami.Client;

public enum ESkillTargetType
{
    FRIEND = 1,
    RIVAL = 2,
    ONESELF = 3,
    DEATH_FRIEND = 4,
}
