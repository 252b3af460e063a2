namespace Yorunami.Engine;

/// <summary>
/// Places its active children in their order. It does so in every frame, so a child can be moved by hand only while the group is
/// disabled.
/// </summary>
public abstract class LayoutGroup : LayoutRule, ILayoutSource
{
    public Margins Padding { get; set; }

    /// <summary>The side to which the children keep when there is room to spare.</summary>
    public TextAlignment Alignment { get; set; }

    /// <summary>
    /// The number of absent children before the first child. A long list has objects only for the rows in sight. The others are
    /// absent, but the group keeps room for them.
    /// </summary>
    public int AbsentBefore { get; set; }
    public int AbsentAfter { get; set; }

    protected int Absent => AbsentBefore + AbsentAfter;

    protected int ItemCount
    {
        get
        {
            var count = 0;
            foreach (var child in Owner.Children)
                if (IsItem(child)) count++;
            return count;
        }
    }

    /// <summary>
    /// Measures the lines in which the children stand, so that a long list can tell which of them are in sight. Returns the
    /// direction in which the lines follow each other, the number of children in a line, and the distance from the beginning of
    /// one line to that of the next.
    /// </summary>
    /// <param name="sample">Any child. All other children are taken to be as large.</param>
    public abstract (Axis Direction, int ChildrenPerLine, float Pitch) MeasureLines(SceneObject sample);

    public virtual float PreferredSize(Axis axis) => ContentSize(axis) + PaddingAlong(axis);

    protected static bool IsItem(SceneObject child) => child.ActiveSelf && LayoutHint.Of(child) is not { Ignored: true };

    /// <summary>The room that the children need, without the padding.</summary>
    protected abstract float ContentSize(Axis axis);

    protected float Room(Axis axis) => Transform.Size[(int)axis] - PaddingAlong(axis);

    /// <summary>The distance from the left or upper edge at which content of this size begins.</summary>
    protected float StartOf(float size, Axis axis) =>
        (axis == Axis.Horizontal ? Padding.Left : Padding.Top) + (Room(axis) - size) * Alignment.Share(axis);

    protected static void Place(Transform item, Axis axis, float start, float size)
    {
        // New anchors change the size, so the size is read before.
        var ownSize = item.Size;

        // Places are measured from the parent's upper left corner.
        item.AnchorMin = item.AnchorMax = Vector2.UnitY;
        item.SizeDelta = ownSize.WithElement((int)axis, size);
        var place = axis == Axis.Horizontal ? start + size * item.Pivot.X : -start - size * (1 - item.Pivot.Y);
        item.AnchoredPosition = item.AnchoredPosition.WithElement((int)axis, place);
    }

    private float PaddingAlong(Axis axis) =>
        axis == Axis.Horizontal ? Padding.Left + Padding.Right : Padding.Top + Padding.Bottom;
}
