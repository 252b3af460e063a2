namespace Yorunami.Client;

/// <summary>
/// The visible part of a <see cref="RowList{TData, TRow}"/>: computes which entries are seen, and scrolls the list. A line is
/// what scrolls into sight together: a single row or, in a grid, several.
/// </summary>
internal sealed class ListWindow(SceneObject place)
{
    private const float DecorationOverhangInLines = 0.25f;

    private readonly LayoutGroup layout = place.Get<LayoutGroup>()!;

    public ScrollArea Scroll { get; } = place.GetInParents<ScrollArea>()!;

    /// <summary>The index of the first visible entry, and the index after the last.</summary>
    /// <param name="count">The number of all entries, which is at least 1.</param>
    /// <param name="row">Any row of the list. All have the same size.</param>
    public (int First, int End) PlacesInSight(int count, SceneObject row)
    {
        var (axis, entriesInLine, pitch) = layout.MeasureLines(row);
        var linesPassed = PixelsPastFirstLine(axis) / pitch;
        var linesSeen = Scroll.SeenPartOf(place.Transform).Size[(int)axis] / pitch;
        var firstLine = (int)MathF.Floor(linesPassed - DecorationOverhangInLines);
        var endLine = (int)MathF.Floor(linesPassed + linesSeen + DecorationOverhangInLines) + 1;

        // If the list has just become shorter, it may still be scrolled beyond its end. Then its last lines are taken.
        var lines = (count + entriesInLine - 1) / entriesInLine;
        var latestFirstLine = Math.Max(lines - (endLine - firstLine), 0);
        firstLine = Math.Clamp(firstLine, 0, latestFirstLine);
        endLine = Math.Clamp(endLine, 1, lines);
        return (firstLine * entriesInLine, Math.Min(endLine * entriesInLine, count));
    }

    /// <summary>Keeps space for the entries that have no row: for those before the first row, and after the last.</summary>
    public void KeepRoom(int before, int after)
    {
        layout.AbsentBefore = before;
        layout.AbsentAfter = after;
    }

    /// <summary>
    /// Scrolls the list, even beyond its ends, until an entry lies the given number of pixels after the start of the visible
    /// part. For an entry of the first line the padding above it is seen too.
    /// </summary>
    public void MoveTo(int index, SceneObject row, float pixelsBefore)
    {
        var (axis, entriesInLine, pitch) = layout.MeasureLines(row);
        var line = index / entriesInLine;
        var start = line == 0 ? -PaddingBefore(axis) : line * pitch;
        var distance = start - pixelsBefore - PixelsPastFirstLine(axis);
        Scroll.Content!.AnchoredPosition += axis == Axis.Horizontal ? new Vector2(-distance, 0) : new Vector2(0, distance);
    }

    public float PixelsLeftBesideLineOf(SceneObject row)
    {
        var (axis, _, pitch) = layout.MeasureLines(row);
        return Scroll.SeenPartOf(place.Transform).Size[(int)axis] - pitch;
    }

    public void KeepWithinEnds()
    {
        var axis = Scroll.Vertical ? Axis.Vertical : Axis.Horizontal;
        Scroll.Content!.Owner.LayoutNow();
        Scroll.ScrollTo(axis, Math.Clamp(Scroll.Value[(int)axis], 0, 1));
    }

    private float PixelsPastFirstLine(Axis axis)
    {
        var sight = Scroll.SeenPartOf(place.Transform);
        var whole = place.Transform.Rect;
        var hidden = axis == Axis.Horizontal ? sight.Min.X - whole.Min.X : whole.Max.Y - sight.Max.Y;
        return hidden - PaddingBefore(axis);
    }

    private float PaddingBefore(Axis axis) => axis == Axis.Horizontal ? layout.Padding.Left : layout.Padding.Top;
}
