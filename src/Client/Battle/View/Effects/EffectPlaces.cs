namespace Yorunami.Client;

/// <summary>
/// Finds the points of the stage for the positions that the effect tables name. In their names "Friend" is the performer and
/// "Enemy" the target, whichever sides these are on.
/// </summary>
internal static class EffectPlaces
{
    private static readonly Vector3 ScenesCentre = new(0.5f, 0, 0);

    private const float HitDistanceFromChest = 0.2f;

    /// <summary>Whether the position is on the target, or in the middle of the target's side.</summary>
    public static bool IsOnTarget(this EffectPos position) =>

        // The positions on the target itself come last in the enumeration.
        position is EffectPos.EnemyCenter or >= EffectPos.EnemySkillHitPos;

    /// <summary>The point of the stage where a position is now, such as the chest of the unit.</summary>
    /// <param name="unit">The performer or the target, as <see cref="IsOnTarget"/> says.</param>
    /// <param name="slot">The name of a point of the unit's figure, for the positions that need one.</param>
    public static Vector3 On(this EffectPos position, UnitFigure unit, string slot) => position switch
    {
        EffectPos.ScenesCenter => ScenesCentre,
        EffectPos.FriendCenter or EffectPos.EnemyCenter => unit.Stage.CentreOf(unit.IsFriend),
        EffectPos.FriendSkillHitPos => unit.PointOf("hand"),
        EffectPos.EnemySkillHitPos => unit.PointOf("chest") + new Vector3(unit.Facing * HitDistanceFromChest, 0, 0),
        EffectPos.FriendTop or EffectPos.EnemyTop => unit.PointOf("crown"),
        EffectPos.FriendBodyCenter or EffectPos.EnemyBodyCenter => unit.PointOf("chest"),
        EffectPos.FriendBodySlot or EffectPos.EnemyBodySlot => unit.PointOf(slot),
        _ => unit.Feet,
    };
}
