namespace Yorunami.Client;

/// <summary>The spots on the floor to which units go to act and to cheer.</summary>
internal static class ActionSpots
{
    /// <summary>A small difference in depth, so that the nearer one of two units is drawn over the other.</summary>
    public const float DepthStep = 0.04f;

    /// <summary>The depth of the open floor just before the front row, where nothing hides a unit.</summary>
    public const float OpenDepth = -0.4f;

    private const float Step = 0.22f;
    private const float FirstCasterFromMiddle = 0.15f, CastersApart = 0.62f;

    // In screen units. The middle winner stands CheerLine below the upper edge, and each further one CheerRise higher.
    private const float CheerSpacing = 220, CheerWidth = 900, CheerLine = 556, CheerRise = 28;

    /// <summary>
    /// The spot for a treasure box of the last wave. Neither the cheering winners nor the frame of the scenery hide it.
    /// </summary>
    public static Vector3 BesideTheWinners => StageLens.FloorAt(x: 1050, y: 624);

    public static Vector3 StepAhead(UnitFigure unit) => unit.Home + new Vector3(unit.Facing * Step, 0, -DepthStep);

    /// <summary>
    /// The spot from which a unit uses a skill. If several units use it together, they stand in a line before their side. A boss
    /// is too large for that and takes only one step.
    /// </summary>
    public static Vector3 ForCasting(UnitFigure unit, int index)
    {
        if (unit.IsBoss) return StepAhead(unit);
        var fromMiddle = FirstCasterFromMiddle + index * CastersApart * unit.Size;
        return new Vector3(-unit.Facing * fromMiddle, 0, OpenDepth + index * DepthStep);
    }

    public static Vector3 ForCheering(int index, int count)
    {
        var fromMiddle = index - (count - 1) / 2f;
        var x = Canvas.Width / 2 + fromMiddle * Math.Min(CheerSpacing, CheerWidth / count);

        return StageLens.FloorAt(x, CheerLine - CheerRise * Math.Abs(fromMiddle));
    }
}
