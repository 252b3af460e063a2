/*
 * Lays out children in a single line, with different rules for the two axes. Along the direction,
 * ArrangeAlong measures the whole content first and then walks the children with a running start.
 * Across it, ArrangeAcross aligns each child by itself. The measuring and the placing both ask
 * SizeOf, so they agree on how large a child is.
 */
namespace Yorunami.Engine;

/// <summary>Places its children one after the other, in a row or a column.</summary>
public abstract class StackLayout(Axis direction) : LayoutGroup
{
    public float Spacing { get; set; }
    public ChildSize ChildWidth { get; set; }
    public ChildSize ChildHeight { get; set; }

    public override (Axis Direction, int ChildrenPerLine, float Pitch) MeasureLines(SceneObject sample) =>
        (direction, ChildrenPerLine: 1, SizeOf(sample, direction) + Spacing);

    public override void Arrange(Axis axis)
    {
        if (axis == direction) ArrangeAlong(axis);
        else ArrangeAcross(axis);
    }

    protected override float ContentSize(Axis axis)
    {
        float sum = 0, largest = 0, last = 0;
        var count = 0;
        foreach (var child in Owner.Children)
        {
            if (!IsItem(child)) continue;
            last = SizeOf(child, axis);
            sum += last;
            largest = Math.Max(largest, last);
            count++;
        }

        // Each absent child is taken to be as large as the last present one.
        count += Absent;
        sum += Absent * last;
        // Spacing lies only between children, absent ones included: three children of 20 with a
        // spacing of 5 need 70.
        return axis == direction ? sum + Spacing * Math.Max(count - 1, 0) : largest;
    }

    private void ArrangeAlong(Axis axis)
    {
        var content = ContentSize(axis);
        var spare = Sizing(axis) == ChildSize.Stretched ? Math.Max(Room(axis) - content, 0) : 0;
        // In a room of 300, children of 50 and 70 with a spacing of 10 leave 170 spare, so each
        // grows by 85.
        var spareForEach = spare / Math.Max(ItemCount, 1);
        var start = StartOf(content + spare, axis) + RoomForAbsentBefore(axis);
        foreach (var child in Owner.Children)
        {
            if (!IsItem(child)) continue;
            var size = SizeOf(child, axis) + spareForEach;
            Place(child.Transform, axis, start, size);
            start += size + Spacing;
        }
    }

    /// <summary>
    /// Measures by the last present child, as ContentSize does, so that the room skipped here
    /// matches the room reserved there.
    /// </summary>
    private float RoomForAbsentBefore(Axis axis)
    {
        if (AbsentBefore == 0) return 0;

        for (var index = Owner.Children.Length - 1; index >= 0; index--)
        {
            var child = Owner.Children[index];
            if (IsItem(child)) return AbsentBefore * (SizeOf(child, axis) + Spacing);
        }

        return 0;
    }

    private void ArrangeAcross(Axis axis)
    {
        foreach (var child in Owner.Children)
        {
            if (!IsItem(child)) continue;
            var size = Sizing(axis) == ChildSize.Stretched ? Room(axis) : SizeOf(child, axis);
            Place(child.Transform, axis, StartOf(size, axis), size);
        }
    }

    private ChildSize Sizing(Axis axis) => axis == Axis.Horizontal ? ChildWidth : ChildHeight;

    private float SizeOf(SceneObject child, Axis axis)
    {
        if (Sizing(axis) != ChildSize.Own) return child.PreferredSize(axis);

        // A fitter gives the child its preferred size only later, after this group has placed the child.
        var isFitted = child.Get<SizeFitter>()?.Fits(axis) == true;
        if (isFitted) return child.PreferredSize(axis);

        // Even a child that keeps its own size yields to a hint, and the hint's minimum holds
        // without a preferred size too.
        var hint = LayoutHint.Of(child);
        var size = hint?.Preferred(axis) ?? child.Transform.Size[(int)axis];
        return Math.Max(size, hint?.Minimum(axis) ?? 0);
    }
}
