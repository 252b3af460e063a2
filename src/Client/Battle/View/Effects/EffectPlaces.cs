namespace Yorunami.Client;

/// <summary>Where the positions of the effect tables lie on the stage.</summary>
internal static class EffectPlaces
{
    private static readonly Vector3 SceneCentre = new(0.5f, 0, 0);

    /// <summary>A blow lands this far before the chest.</summary>
    private const float BeforeChest = 0.2f;

    public static bool IsOnTarget(this EffectPos position) => position is EffectPos.EnemyCenter or >= EffectPos.EnemySkillHitPos;

    /// <param name="unit">The one whom the position speaks of: the performer, or the target.</param>
    public static Vector3 On(this EffectPos position, UnitFigure unit, string slot) => position switch
    {
        EffectPos.ScenesCenter => SceneCentre,
        EffectPos.FriendCenter or EffectPos.EnemyCenter => unit.Stage.CentreOf(unit.IsFriend),
        EffectPos.FriendSkillHitPos => unit.PointOf("hand"),
        EffectPos.EnemySkillHitPos => unit.PointOf("chest") + new Vector3(unit.Facing * BeforeChest, 0, 0),
        EffectPos.FriendTop or EffectPos.EnemyTop => unit.PointOf("crown"),
        EffectPos.FriendBodyCenter or EffectPos.EnemyBodyCenter => unit.PointOf("chest"),
        EffectPos.FriendBodySlot or EffectPos.EnemyBodySlot => unit.PointOf(slot),
        _ => unit.Ground,
    };
}
