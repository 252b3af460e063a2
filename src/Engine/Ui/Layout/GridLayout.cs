namespace Yorunami.Engine;

/// <summary>Children in equal cells, row by row, with as many columns as fit unless a count is given.</summary>
public class GridLayout : LayoutGroup
{
    public Vector2 CellSize { get; set; } = new(100);
    public Vector2 Spacing { get; set; }
    public int Columns { get; set; }

    /// <summary>A fixed number of rows; the grid then fills column by column.</summary>
    public int Rows { get; set; }

    public override (Axis Way, int Length, float Pitch) LinesOf(SceneObject child)
    {
        var way = Rows > 0 ? Axis.Horizontal : Axis.Vertical;
        return (way, LineLength, CellSize[(int)way] + Spacing[(int)way]);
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
        var (count, lineLength) = (ItemCount + Absent, LineLength);
        var cells = axis == LineAxis ? Math.Min(count, lineLength) : (count + lineLength - 1) / lineLength;
        return cells * CellSize[(int)axis] + Math.Max(cells - 1, 0) * Spacing[(int)axis];
    }

    private Axis LineAxis => Rows > 0 ? Axis.Vertical : Axis.Horizontal;

    private int LineLength =>
        Rows > 0 ? Rows
        : Columns > 0 ? Columns
        : (int)Math.Clamp((Room(Axis.Horizontal) + Spacing.X + 0.001f) / Math.Max(CellSize.X + Spacing.X, 1), 1, short.MaxValue);
}
