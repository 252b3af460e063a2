namespace Yorunami.Engine;

/// <summary>Tells groups and fitters what an object's content doesn't.</summary>
public sealed class LayoutHint : Component
{
    /// <summary>The parent's group leaves this object alone.</summary>
    public bool Ignored { get; set; }

    public float MinWidth { get; set; }
    public float MinHeight { get; set; }
    public float? PreferredWidth { get; set; }
    public float? PreferredHeight { get; set; }

    // Asked of every child in every frame, so it goes without the slower test for a type that only the caller knows.
    internal static LayoutHint? Of(SceneObject item)
    {
        foreach (var component in item.Components)
            if (component is LayoutHint { Enabled: true } hint) return hint;
        return null;
    }

    internal float Minimum(Axis axis) => axis == Axis.Horizontal ? MinWidth : MinHeight;

    internal float? Preferred(Axis axis) => axis == Axis.Horizontal ? PreferredWidth : PreferredHeight;
}
