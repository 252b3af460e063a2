namespace Yorunami.Client;

/// <summary>
/// The spots on which an attacker and its target stand for a blow at close quarters, so that no other unit hides them or is
/// hidden.
/// </summary>
/// <param name="TargetSpot">The spot to which the target leaps, or null when the targets stay in their places.</param>
internal readonly record struct Clash(Vector3 AttackerSpot, Vector3? TargetSpot = null)
{
    private const float Reach = 0.58f, LeastReachBeyondEdge = 0.22f, GapAfterLeap = 0.18f;

    // A unit that stands at least this far behind a spot isn't in the way there.
    private const float RowDepth = 1;

    public static Clash Of(UnitFigure attacker, List<UnitFigure> targets)
    {
        var target = targets[0];
        var others = target.Stage.Figures.Where(unit => unit.IsFriend == target.IsFriend && unit.IsInSight && unit != target)
            .ToList();

        // A single target is struck in its place, if there is room around both.
        var inPlace = SpotToReach(attacker, target.Home, target.HalfWidth);
        var isClear = others.TrueForAll(
            other => !WouldOverlap(other, attacker, inPlace) && !WouldOverlap(other, target, target.Home));
        if (targets.Count == 1 && isClear) return new Clash(inPlace);

        // Several targets, or a boss, are struck from a spot in front of their whole side.
        if (targets.Count > 1 || target.IsBoss)
            return new Clash(SpotToReach(attacker, EdgeOf([target, .. others]), targetHalfWidth: 0));

        // Any other target has neighbours who are in the way. It leaps out of its row, and both meet on the open floor.
        var openSpot = EdgeOf(others) + new Vector3(target.Facing * (target.HalfWidth + GapAfterLeap * target.Size), 0, 0);
        return new Clash(SpotToReach(attacker, openSpot, target.HalfWidth), openSpot);
    }

    private static Vector3 SpotToReach(UnitFigure attacker, Vector3 aim, float targetHalfWidth)
    {
        var distance = Math.Max(Reach * attacker.Size, attacker.HalfWidth + LeastReachBeyondEdge) + targetHalfWidth;
        return aim - new Vector3(attacker.Facing * distance, 0, ActionSpots.DepthStep);
    }

    // The point on the open floor just in front of the units of one side, as the viewer sees them.
    private static Vector3 EdgeOf(List<UnitFigure> side)
    {
        // How far a unit reaches towards the other side in the picture. Perspective brings distant units nearer to the middle.
        var facing = side[0].Facing;
        float FrontOf(UnitFigure unit) => (unit.Home.X * facing + unit.HalfWidth) * ScaleAgainstOpenFloor(unit.Home);

        return new Vector3(side.Max(FrontOf) * facing, 0, ActionSpots.OpenDepth);
    }

    private static bool WouldOverlap(UnitFigure bystander, UnitFigure unit, Vector3 spot)
    {
        if (bystander.Home.Z >= spot.Z + RowDepth) return false;

        var scale = ScaleAgainstOpenFloor(spot);
        var bystandersScale = ScaleAgainstOpenFloor(bystander.Home);
        var distance = Math.Abs(bystander.Home.X * bystandersScale - spot.X * scale);
        return distance < bystander.HalfWidth * bystandersScale + unit.HalfWidth * scale;
    }

    private static float ScaleAgainstOpenFloor(Vector3 spot) =>
        StageLens.ScaleAt(spot.Z) / StageLens.ScaleAt(ActionSpots.OpenDepth);
}
