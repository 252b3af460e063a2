namespace Yorunami.Client;

/// <summary>Where on the floor units go to act and to cheer.</summary>
internal static class ActionSpots
{
    /// <summary>A hero's fist and foot land about this far ahead.</summary>
    private const float Reach = 0.58f;

    /// <summary>The attacker stands a little nearer to the viewer, so that it is drawn over its target.</summary>
    private const float Nearer = 0.04f;

    private const float Step = 0.22f;
    private const float CastingLine = 0.15f, CastersApart = 0.62f, CastingDepth = -0.35f;
    private const float CheerSpacing = 220, CheerWidth = 900;

    /// <summary>Clear of the line in which they cheer.</summary>
    public static Vector3 BesideTheWinners => StageLens.FloorAt(985, 590);

    /// <summary>In reach of the first target, or of the middle of them all.</summary>
    public static Vector3 Before(List<UnitFigure> targets, UnitFigure attacker, MSkillData skill)
    {
        var target = targets[0];
        var aim = skill.skillEmitterType == SkillEmitterType.CenterOfRival ? target.Stage.CentreOf(target.IsFriend) : target.Home;

        // Among the rows a boss would bury its target, so it strikes from before the whole side.
        if (attacker.IsBoss) aim = Foremost(target).Home with { Z = attacker.Home.Z };
        var distance = Math.Max(Reach, attacker.HalfWidth + Step) + target.HalfWidth;
        return aim - new Vector3(attacker.Facing * distance, 0, Nearer);
    }

    public static Vector3 StepAhead(UnitFigure unit) => unit.Home + new Vector3(unit.Facing * Step, 0, -Nearer);

    /// <summary>Casters line up before their side; a boss is too large for that and only leans in.</summary>
    public static Vector3 ForCasting(UnitFigure unit, int index)
    {
        if (unit.IsBoss) return StepAhead(unit);
        var behind = CastingLine + index * CastersApart;
        return new Vector3(-unit.Facing * behind, 0, CastingDepth + index * Nearer);
    }

    /// <summary>The winners stand across the front of the stage, the outer ones a step behind.</summary>
    public static Vector3 ForCheering(int index, int count)
    {
        var fromMiddle = index - (count - 1) / 2f;
        var x = Canvas.Width / 2 + fromMiddle * Math.Min(CheerSpacing, CheerWidth / count);
        return StageLens.FloorAt(x, 556 - 28 * Math.Abs(fromMiddle));
    }

    private static UnitFigure Foremost(UnitFigure member) =>
        member.Stage.Figures.Where(unit => unit.IsFriend == member.IsFriend).MaxBy(unit => unit.Home.X * unit.Facing) ?? member;
}
