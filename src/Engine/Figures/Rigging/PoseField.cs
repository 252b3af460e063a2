namespace Yorunami.Engine;

/// <summary>The numbers of a pose that blend. F is the limb on the enemy's side, B the other; angles are degrees.</summary>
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
