namespace Yorunami.Client;

/// <summary>
/// A grid that is as high as its complete rows together. A last row with fewer cells doesn't count, nor do spacing and padding.
/// </summary>
[Unused("Grids get their height from what holds them")]
public class GameGridLayoutGroup : GridLayout
{
    public override void Arrange(Axis axis)
    {
        // The horizontal axis is arranged first, and the vertical one already needs the new height.
        if (axis == Axis.Horizontal)
        {
            var columns = Math.Max((int)(Transform.Width / CellSize.X), 1);
            Transform.Height = Owner.Children.Length / columns * CellSize.Y;
        }

        base.Arrange(axis);
    }
}
