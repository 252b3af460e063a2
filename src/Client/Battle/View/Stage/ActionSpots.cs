namespace Yorunami.Client;

/// <summary>Where on the floor units go to act and to cheer.</summary>
internal static class ActionSpots
{
    /// <summary>Who acts stands a little nearer to the viewer, so as to be drawn over the others.</summary>
    public const float Nearer = 0.04f;

    /// <summary>The line just before the front row, on which nothing hides a unit.</summary>
    public const float OpenDepth = -0.4f;

    private const float Step = 0.22f;
    private const float CastingLine = 0.15f, CastersApart = 0.62f;
    private const float CheerSpacing = 220, CheerWidth = 900;

    /// <summary>Clear of the line in which they cheer, and before what frames the scenery.</summary>
    public static Vector3 BesideTheWinners => StageLens.FloorAt(1050, 624);

    public static Vector3 StepAhead(UnitFigure unit) => unit.Home + new Vector3(unit.Facing * Step, 0, -Nearer);

    /// <summary>Casters line up before their side; a boss is too large for that and only leans in.</summary>
    public static Vector3 ForCasting(UnitFigure unit, int index)
    {
        if (unit.IsBoss) return StepAhead(unit);
        var behind = CastingLine + index * CastersApart * unit.Size;
        return new Vector3(-unit.Facing * behind, 0, OpenDepth + index * Nearer);
    }

    /// <summary>The winners stand across the front of the stage, the outer ones a step behind.</summary>
    public static Vector3 ForCheering(int index, int count)
    {
        var fromMiddle = index - (count - 1) / 2f;
        var x = Canvas.Width / 2 + fromMiddle * Math.Min(CheerSpacing, CheerWidth / count);
        return StageLens.FloorAt(x, 556 - 28 * Math.Abs(fromMiddle));
    }
}
