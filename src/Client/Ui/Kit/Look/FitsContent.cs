namespace Yorunami.Client;

/// <summary>A sheet that is only as tall as what lies on it, so that the place behind it shows. Its upper edge stays.</summary>
public sealed class FitsContent : LayoutRule
{
    /// <summary>What may lie on it; whatever is hidden doesn't count.</summary>
    public List<Transform> contents = [];

    /// <summary>The room that it leaves below them.</summary>
    public float below = 24;

    private float tallest;

    protected override void OnCreated() => tallest = Transform.Height;

    public override void Arrange(Axis axis)
    {
        if (axis == Axis.Horizontal) return;
        var height = 0f;
        foreach (var content in contents)
        {
            if (!content.Owner.IsActive) continue;
            height = Math.Max(height, DepthOf(content) + content.Owner.PreferredSize(Axis.Vertical) + below);
        }
        if (height > 0) Transform.Height = Math.Min(height, tallest);
    }

    // A list begins at its window's edge, however far it is scrolled.
    private float DepthOf(Transform content)
    {
        var first = content.Owner.Parent?.Get<Mask>() is { } window ? window.Transform : content;
        return Transform.Rect.Max.Y - Transform.ToLocal(first.ToWorld(first.Rect.Max.AsVector3())).Y;
    }
}
