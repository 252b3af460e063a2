namespace Yorunami.Client;

/// <summary>The attacker's stat from which a skill's value is computed.</summary>
public enum EDependType
{
    UNKNOWN = 0,
    HP = 1,
    ATTACK = 2,
    GUARD = 3,
    MAGIC = 4,
    SPEED = 5,
}
