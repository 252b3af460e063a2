namespace Yorunami.Engine;

/// <summary>Places its children in cells of the same size.</summary>
public class GridLayout : LayoutGroup
{
    private const float LargestRoundingError = 0.001f;

    public Vector2 CellSize { get; set; } = new(100);
    public Vector2 Spacing { get; set; }

    /// <summary>0 for as many as fit.</summary>
    public int Columns { get; set; }

    /// <summary>The number of rows if the grid is to be filled column by column; 0 if it is to be filled row by row.</summary>
    public int Rows { get; set; }

    public override (Axis Direction, int ChildrenPerLine, float Pitch) MeasureLines(SceneObject sample)
    {
        var direction = LineAxis == Axis.Horizontal ? Axis.Vertical : Axis.Horizontal;
        return (direction, LineLength, CellSize[(int)direction] + Spacing[(int)direction]);
    }

    public override void Arrange(Axis axis)
    {
        var i = (int)axis;
        var start = StartOf(ContentSize(axis), axis);
        var lineLength = LineLength;
        var index = AbsentBefore;
        foreach (var child in Owner.Children)
        {
            if (!IsItem(child)) continue;
            var cell = axis == LineAxis ? index % lineLength : index / lineLength;
            Place(child.Transform, axis, start + cell * (CellSize[i] + Spacing[i]), CellSize[i]);
            index++;
        }
    }

    protected override float ContentSize(Axis axis)
    {
        var count = ItemCount + Absent;
        var lineLength = LineLength;
        var cells = axis == LineAxis ? Math.Min(count, lineLength) : (count + lineLength - 1) / lineLength;
        return cells * CellSize[(int)axis] + Math.Max(cells - 1, 0) * Spacing[(int)axis];
    }

    private Axis LineAxis => Rows > 0 ? Axis.Vertical : Axis.Horizontal;

    private int LineLength
    {
        get
        {
            if (Rows > 0) return Rows;
            if (Columns > 0) return Columns;

            // The last column needs no spacing behind it, so one spacing is added to the room.
            var room = Room(Axis.Horizontal) + Spacing.X + LargestRoundingError;
            var fitting = room / Math.Max(CellSize.X + Spacing.X, 1);
            return (int)Math.Clamp(fitting, 1, short.MaxValue);
        }
    }
}
