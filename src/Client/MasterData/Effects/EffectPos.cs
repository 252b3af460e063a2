namespace Yorunami.Client;

/// <summary>
/// Where an effect is shown. "Friend" is the unit that acts, and "Enemy" its target, whichever side they are on.
/// </summary>
public enum EffectPos
{
    UNKONW = 0,
    FriendBottomFloor = 1,
    FriendCenter = 2,
    ScenesCenter = 3,
    EnemyCenter = 4,
    FriendSkillHitPos = 10,
    FriendTop = 11,
    FriendBottom = 12,
    FriendBodyCenter = 13,
    FriendBodySlot = 14,
    EnemySkillHitPos = 50,
    EnemyTop = 51,
    EnemyBottom = 52,
    EnemyBodyCenter = 53,
    EnemyBodySlot = 54,
}
