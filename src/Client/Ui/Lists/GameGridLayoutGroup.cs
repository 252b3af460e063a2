namespace Yorunami.Client;

/// <summary>A grid that makes itself as high as its full rows, without spacing and padding.</summary>
[Unused("Grids get their height from what holds them")]
public class GameGridLayoutGroup : GridLayout
{
    public override void Arrange(Axis axis)
    {
        if (axis == Axis.Horizontal)
            Transform.Height = Owner.Children.Length / Math.Max((int)(Transform.Width / CellSize.X), 1) * CellSize.Y;
        base.Arrange(axis);
    }
}
