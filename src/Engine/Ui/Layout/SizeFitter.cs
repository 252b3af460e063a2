namespace Yorunami.Engine;

/// <summary>Makes its object as large as its text, image or group needs.</summary>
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
