namespace Yorunami.Client;

/// <summary>A row that is drawn smaller as a whole, about its pivot, when what it holds is wider than itself.</summary>
public sealed class SqueezedRow : LineLayout
{
    public SqueezedRow() : base(Axis.Horizontal) { }

    public override void Arrange(Axis axis)
    {
        base.Arrange(axis);
        if (axis != Axis.Horizontal || Transform.Width <= 0) return;
        Transform.LocalScale = new Vector3(Transform.Width / Math.Max(PreferredSize(axis), Transform.Width));
    }
}
