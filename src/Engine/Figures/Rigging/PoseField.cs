namespace Yorunami.Engine;

/// <summary>
/// The numbers of a pose. Those that end with F belong to the limb on the enemy's side, and those with B to the other one. Angles
/// are in degrees. Puff swells the trunk, as a deep breath does. Prop and Seat are the sizes of what the figure holds and of what
/// it sits on; 0 hides it.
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
