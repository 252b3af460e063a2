namespace Yorunami.Client;

/// <summary>A grid that is as high as its full rows together. Spacing and padding don't count.</summary>
[Unused("Grids get their height from what holds them")]
public class GameGridLayoutGroup : GridLayout
{
    public override void Arrange(Axis axis)
    {
        if (axis == Axis.Horizontal)
        {
            var columns = Math.Max((int)(Transform.Width / CellSize.X), 1);
            Transform.Height = Owner.Children.Length / columns * CellSize.Y;
        }

        base.Arrange(axis);
    }
}
