namespace Yorunami.Engine;

/// <summary>
/// The numbers of a pose. The limbs named F are on the enemy's side, and those named B on the other side. Angles are in degrees.
/// Yaw turns the whole body, while Turn and Nod only slide the face over the head. An arm's Reach is a share of its length. Puff
/// swells the trunk, as a deep breath does. Prop and Seat are the sizes of what the figure holds and of what it sits on; 0 hides
/// it.
/// </summary>
internal enum PoseField
{
    BodyX, BodyY, Yaw, Tilt, Squash, Skew,
    HipX, HipY, HipTurn, Lean, Puff,
    HeadAngle, HeadX, HeadY, Turn, Nod,
    ArmFAngle, ArmFReach, HandFTurn,
    ArmBAngle, ArmBReach, HandBTurn,
    FootFX, FootFY, FootFTurn,
    FootBX, FootBY, FootBTurn,
    ElbowF, ElbowB, KneeF, KneeB,
    Prop, PropTurn, Seat,
    White, Fade,
}
