namespace Yorunami.Client;

/// <summary>
/// Where a blow at close quarters is seen. Among the rows the two would hide and be hidden, so a target that others stand
/// before leaps out to meet the attacker on the open floor; a blow at many is struck from before their whole side.
/// </summary>
/// <param name="TargetSpot">None when the targets stay on their places.</param>
internal readonly record struct Clash(Vector3 AttackerSpot, Vector3? TargetSpot = null)
{
    /// <summary>A hero's fist and foot land about this far ahead.</summary>
    private const float Reach = 0.58f;

    private const float ShortestReach = 0.22f, Recoil = 0.18f;

    /// <summary>Whoever stands further back than this is only background.</summary>
    private const float RowDepth = 1;

    public static Clash Of(UnitFigure attacker, List<UnitFigure> targets)
    {
        var target = targets[0];
        var others = target.Stage.Figures.Where(unit => unit.IsFriend == target.IsFriend && unit.IsInSight && unit != target)
            .ToList();
        var inPlace = Before(attacker, target.Home, target.HalfWidth);
        var isClear = others.TrueForAll(other => !Crowds(other, attacker, inPlace) && !Crowds(other, target, target.Home));
        if (targets.Count == 1 && isClear) return new Clash(inPlace);
        if (targets.Count > 1 || target.IsBoss) return new Clash(Before(attacker, EdgeOf([target, .. others]), halfWidth: 0));

        var open = EdgeOf(others) + new Vector3(target.Facing * (target.HalfWidth + Recoil * target.Size), 0, 0);
        return new Clash(Before(attacker, open, target.HalfWidth), open);
    }

    private static Vector3 Before(UnitFigure attacker, Vector3 aim, float halfWidth)
    {
        var distance = Math.Max(Reach * attacker.Size, attacker.HalfWidth + ShortestReach) + halfWidth;
        return aim - new Vector3(attacker.Facing * distance, 0, ActionSpots.Nearer);
    }

    /// <summary>Where the open floor begins, as the viewer sees it.</summary>
    private static Vector3 EdgeOf(List<UnitFigure> side)
    {
        var facing = side[0].Facing;
        var edge = side.Max(unit => (unit.Home.X * facing + unit.HalfWidth) * ScaleAt(unit.Home));
        return new Vector3(edge * facing, 0, ActionSpots.OpenDepth);
    }

    private static bool Crowds(UnitFigure bystander, UnitFigure unit, Vector3 spot)
    {
        var (own, other) = (ScaleAt(spot), ScaleAt(bystander.Home));
        return bystander.Home.Z < spot.Z + RowDepth
            && Math.Abs(bystander.Home.X * other - spot.X * own) < bystander.HalfWidth * other + unit.HalfWidth * own;
    }

    /// <summary>How large things look at a spot, against the open floor.</summary>
    private static float ScaleAt(Vector3 spot) => StageLens.ScaleAt(spot.Z) / StageLens.ScaleAt(ActionSpots.OpenDepth);
}
