/*
 * Checks what column and grid layouts make of their children by comparing sizes and positions
 * after a frame or LayoutNow. A position is that of the child's centre, measured from the parent's
 * top left corner with y growing upwards, so the y values are negative.
 */
namespace Yorunami.Engine.Tests;

public class LayoutTests : CanvasTest
{
    [Fact]
    public void AColumnPlacesItsActiveChildrenAndAFitterWrapsIt()
    {
        var column = Box("column", 200, 0).Add<ColumnLayout>();
        column.Spacing = 10;
        column.Padding = new Margins(0, 5, 20, 5);
        column.Alignment = TextAlignment.UpperRight;
        column.Owner.Add<SizeFitter>().FitsHeight = true;
        Box("first", 50, 30, column.Owner);
        Box("hidden", parent: column.Owner).SetActive(false);
        Box("ignored", parent: column.Owner).Add<LayoutHint>().Ignored = true;
        var last = Box("last", 50, 10, column.Owner);
        last.Add<LayoutHint>().MinHeight = 40;
        Host.Step();
        // 30 for the first box, 40 for the last, whose MinHeight outdoes its own 10, one spacing
        // of 10 and padding of 5 above and below. The hidden and the ignored box add neither
        // height nor spacing.
        Assert.Equal(90, column.Transform.Height);
        // x is 200 - 20 - 25 and y is -(5 + 30 + 10 + 20).
        Assert.Equal(new Vector2(155, -65), last.Transform.AnchoredPosition);

        column.Enabled = false;
        last.Transform.AnchoredPosition = Vector2.One;
        Host.Step();
        Assert.Equal(Vector2.One, last.Transform.AnchoredPosition);
    }

    [Fact]
    public void WrappedTextGetsItsHeightFromTheWidthOfTheSamePassAlsoWhileHidden()
    {
        var column = Box("column", 100, 0).Add<ColumnLayout>();
        column.ChildWidth = ChildSize.Stretched;
        column.ChildHeight = ChildSize.Preferred;
        column.Owner.Add<SizeFitter>().FitsHeight = true;
        column.Owner.SetActive(false);
        var text = Box("text", 999, 1, column.Owner).Add<Text>();
        text.Value = "あいうえおかきくけこさ";
        text.Style = new TextStyle { Size = 20, Wrap = true };
        Assert.Equal((220, 30), (MathF.Round(text.PreferredWidth), text.PreferredHeight));
        column.Owner.LayoutNow();
        // Five letters of 20 fit into 100, so 11 letters take three lines of 30. With the old
        // width of 999 it would be one line.
        Assert.Equal(90, column.Transform.Height);
    }

    [Theory]
    [InlineData(0, 0, 85, -85, 110)]
    [InlineData(2, 0, 25, -145, 170)]
    [InlineData(0, 2, 145, -25, 110)]
    public void AGridFillsLineByLine(int columns, int rows, float lastX, float lastY, float height)
    {
        var grid = Box("grid", 170, 0).Add<GridLayout>();
        grid.CellSize = new(50);
        grid.Spacing = new(10);
        grid.Columns = columns;
        grid.Rows = rows;
        for (var i = 0; i < 5; i++) Box("cell", parent: grid.Owner);
        Host.Step();
        // Three cells of 50 with gaps of 10 fill 170, so the fifth is second in the second row, at
        // 60 + 25. With a set number of rows the columns fill first, and it tops the third.
        Assert.Equal(new Vector2(lastX, lastY), grid.Owner.Children[^1].Transform.AnchoredPosition);
        Assert.Equal(height, grid.PreferredSize(Axis.Vertical));
    }
}
