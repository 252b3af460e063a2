namespace Yorunami.Engine;

/// <summary>Places the active children in their order. Places set by hand last only while the group is disabled.</summary>
public abstract class LayoutGroup : LayoutRule, ILayoutSource
{
    public Margins Padding { get; set; }

    /// <summary>Where the children stand when there is room to spare.</summary>
    public TextAlignment Alignment { get; set; }

    /// <summary>Room kept before and after the children for so many others, each as large as the last of them.</summary>
    public int AbsentBefore { get; set; }

    /// <inheritdoc cref="AbsentBefore"/>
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
    /// Which way the lines of such children follow each other, how many stand in one, and from one to the next.
    /// </summary>
    public abstract (Axis Way, int Length, float Pitch) LinesOf(SceneObject child);

    public virtual float PreferredSize(Axis axis) => ContentSize(axis) + PaddingAlong(axis);

    protected static bool IsItem(SceneObject child) => child.ActiveSelf && LayoutHint.Of(child) is not { Ignored: true };

    /// <summary>What the children need, without the padding.</summary>
    protected abstract float ContentSize(Axis axis);

    /// <summary>The room inside the padding.</summary>
    protected float Room(Axis axis) => Transform.Size[(int)axis] - PaddingAlong(axis);

    /// <summary>Where something of that size begins, from the left or top edge.</summary>
    protected float StartOf(float size, Axis axis) =>
        (axis == Axis.Horizontal ? Padding.Left : Padding.Top) + (Room(axis) - size) * Alignment.Share(axis);

    protected static void Place(Transform item, Axis axis, float start, float size)
    {
        var ownSize = item.Size;
        item.AnchorMin = item.AnchorMax = Vector2.UnitY;
        item.SizeDelta = ownSize.WithElement((int)axis, size);
        var place = axis == Axis.Horizontal ? start + size * item.Pivot.X : -start - size * (1 - item.Pivot.Y);
        item.AnchoredPosition = item.AnchoredPosition.WithElement((int)axis, place);
    }

    private float PaddingAlong(Axis axis) =>
        axis == Axis.Horizontal ? Padding.Left + Padding.Right : Padding.Top + Padding.Bottom;
}
