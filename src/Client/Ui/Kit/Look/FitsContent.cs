namespace Yorunami.Client;

/// <summary>A sheet that is only as tall as what lies on it, so that the place behind it shows. Its upper edge stays.</summary>
public sealed class FitsContent : LayoutRule
{
    /// <summary>What may lie on it; whatever is hidden doesn't count.</summary>
    public List<Transform> contents = [];

    /// <summary>The room that it leaves below them.</summary>
    public float below = 24;

    private float tallest, asked = float.NaN;

    protected override void OnCreated() => tallest = Transform.Height;

    public override void Arrange(Axis axis)
    {
        if (axis == Axis.Horizontal || !HasChanged()) return;
        var height = 0f;
        foreach (var content in contents)
        {
            if (!content.Owner.IsActive) continue;

            // Its own turn comes only after the sheet's.
            content.Owner.LayoutNow();
            height = Math.Max(height, Transform.Rect.Max.Y - BottomOf(content) + below);
        }
        if (height > 0) Transform.Height = Math.Min(height, tallest);
    }

    private bool HasChanged()
    {
        var (before, now) = (asked, 0f);
        foreach (var content in contents)
            if (content.Owner.IsActive) now += content.Owner.PreferredSize(Axis.Vertical);
        asked = now;
        return now != before;
    }

    private float BottomOf(Transform content) => Transform.ToLocal(content.ToWorld(content.Rect.Min.AsVector3())).Y;
}
