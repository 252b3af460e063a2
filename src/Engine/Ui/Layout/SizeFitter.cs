namespace Yorunami.Engine;

/// <summary>Gives its object the preferred size of its text or group.</summary>
public class SizeFitter : LayoutRule
{
    public bool FitsWidth { get; set; }
    public bool FitsHeight { get; set; }

    public bool Fits(Axis axis) => Enabled && (axis == Axis.Horizontal ? FitsWidth : FitsHeight);

    public override void Arrange(Axis axis)
    {
        if (Fits(axis)) Transform.Resize(axis, Owner.PreferredSize(axis));
    }
}
