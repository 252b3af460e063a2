namespace Yorunami.Client;

/// <summary>A row of objects that gets smaller as a whole if the objects together are too wide for it.</summary>
public sealed class SqueezedRow : StackLayout
{
    public SqueezedRow() : base(Axis.Horizontal) { }

    public override void Arrange(Axis axis)
    {
        base.Arrange(axis);
        if (axis != Axis.Horizontal || Transform.Width <= 0) return;
        Transform.LocalScale = new Vector3(Transform.Width / Math.Max(PreferredSize(axis), Transform.Width));
    }
}
