namespace Yorunami.Client;

/// <summary>Makes a panel only as high as its contents need, so that more of the picture behind it is seen.</summary>
public sealed class FitsContent : LayoutRule
{
    /// <summary>The objects for which the panel must have room. Hidden ones don't count.</summary>
    public List<Transform> contents = [];

    /// <summary>The space between the contents and the lower edge.</summary>
    public float below = 24;

    private float heightInTemplate;

    protected override void OnCreated() => heightInTemplate = Transform.Height;

    public override void Arrange(Axis axis)
    {
        if (axis == Axis.Horizontal) return;
        var height = 0f;
        foreach (var content in contents)
        {
            if (!content.Owner.IsActive) continue;
            height = Math.Max(height, DepthOf(content) + content.Owner.PreferredSize(Axis.Vertical) + below);
        }

        if (height > 0) Transform.Height = Math.Min(height, heightInTemplate);
    }

    // How far below the panel's upper edge the content begins. A list that can be scrolled begins where its visible part does,
    // however far it is scrolled.
    private float DepthOf(Transform content)
    {
        var first = content.Owner.Parent?.Get<Mask>() is { } window ? window.Transform : content;
        return Transform.Rect.Max.Y - Transform.ToLocal(first.ToWorld(first.Rect.Max.AsVector3())).Y;
    }
}
