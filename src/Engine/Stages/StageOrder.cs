namespace Yorunami.Engine;

/// <summary>The sorting orders of renderers on a stage. Figures and their effects have 0, and are sorted by distance.</summary>
public static class StageOrder
{
    public const int Scenery = -3, Shadows = -2, FloorMarks = -1, Foreground = 1, OverAll = 2;
}
