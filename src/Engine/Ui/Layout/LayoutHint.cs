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

    internal static LayoutHint? Of(SceneObject item) => item.Get<LayoutHint>() is { Enabled: true } hint ? hint : null;

    internal float Minimum(Axis axis) => axis == Axis.Horizontal ? MinWidth : MinHeight;

    internal float? Preferred(Axis axis) => axis == Axis.Horizontal ? PreferredWidth : PreferredHeight;
}
