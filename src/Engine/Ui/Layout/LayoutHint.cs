namespace Yorunami.Engine;

/// <summary>Sets how an object is laid out, in place of what its content asks for.</summary>
public sealed class LayoutHint : Component
{
    /// <summary>Whether the parent's group leaves this object alone.</summary>
    public bool Ignored { get; set; }

    public float MinWidth { get; set; }
    public float MinHeight { get; set; }
    public float? PreferredWidth { get; set; }
    public float? PreferredHeight { get; set; }

    // A loop of its own, since this is asked of every child in every frame, and Get<LayoutHint>() is slower.
    internal static LayoutHint? Of(SceneObject item)
    {
        foreach (var component in item.Components)
            if (component is LayoutHint { Enabled: true } hint) return hint;
        return null;
    }

    internal float Minimum(Axis axis) => axis == Axis.Horizontal ? MinWidth : MinHeight;

    internal float? Preferred(Axis axis) => axis == Axis.Horizontal ? PreferredWidth : PreferredHeight;
}
