namespace Yorunami.Client;

/// <summary>Tells which places of a list can be seen, and keeps room for those that have no row.</summary>
internal sealed class ListWindow(SceneObject place)
{
    // Shadows and tapes stick out of a row by less than this share of it.
    private const float Overhang = 0.25f;

    private readonly LayoutGroup layout = place.Get<LayoutGroup>()!;

    public ScrollArea Scroll { get; } = place.GetInParents<ScrollArea>()!;

    /// <param name="count">Of all places.</param>
    public (int First, int End) PlacesInSight(int count, SceneObject row)
    {
        var (way, length, pitch) = layout.LinesOf(row);
        var (start, size) = (Passed(way) / pitch, Scroll.SightOf(place.Transform).Size[(int)way] / pitch);
        var (first, end) = ((int)MathF.Floor(start - Overhang), (int)MathF.Floor(start + size + Overhang) + 1);

        // What was longer is still scrolled beyond the end for a moment.
        var last = (count + length - 1) / length;
        (first, end) = (Math.Clamp(first, 0, Math.Max(last - (end - first), 0)), Math.Clamp(end, 1, last));
        return (first * length, Math.Min(end * length, count));
    }

    public void KeepRoom(int before, int after) => (layout.AbsentBefore, layout.AbsentAfter) = (before, after);

    /// <summary>
    /// Brings a place so far from the start of the view, even beyond the ends. The first line comes with the padding before it.
    /// </summary>
    public void MoveTo(int index, SceneObject row, float before)
    {
        var (way, length, pitch) = layout.LinesOf(row);
        var start = index < length ? -PaddingBefore(way) : index / length * pitch;
        var missing = start - before - Passed(way);
        Scroll.Content!.AnchoredPosition += way == Axis.Horizontal ? new Vector2(-missing, 0) : new Vector2(0, missing);
    }

    /// <summary>What one line leaves free of the view.</summary>
    public float RoomBeside(SceneObject row)
    {
        var (way, _, pitch) = layout.LinesOf(row);
        return Scroll.SightOf(place.Transform).Size[(int)way] - pitch;
    }

    public void KeepWithinEnds()
    {
        var way = Scroll.Vertical ? Axis.Vertical : Axis.Horizontal;
        Scroll.Content!.Owner.LayoutNow();
        Scroll.ScrollTo(way, Math.Clamp(Scroll.Value[(int)way], 0, 1));
    }

    /// <summary>How much of the list has been scrolled past its start.</summary>
    private float Passed(Axis way)
    {
        var (sight, whole) = (Scroll.SightOf(place.Transform), place.Transform.Rect);
        return (way == Axis.Horizontal ? sight.Min.X - whole.Min.X : whole.Max.Y - sight.Max.Y) - PaddingBefore(way);
    }

    private float PaddingBefore(Axis way) => way == Axis.Horizontal ? layout.Padding.Left : layout.Padding.Top;
}
