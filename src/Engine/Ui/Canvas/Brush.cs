namespace Yorunami.Engine;

/// <summary>What the objects above a graphic have decided about how it is drawn.</summary>
public struct Brush(Painter painter)
{
    public readonly Painter Painter => painter;

    public Matrix3x2 WorldToScreen { get; set; } = Canvas.WorldToScreen;

    /// <summary>Multiplies every colour; its alpha is that of all groups above.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>For images that have none of their own.</summary>
    public Material? Material { get; set; }

    /// <summary>The share by which images are brightened.</summary>
    public float Light { get; set; }

    /// <summary>The part of the screen that the masks above leave.</summary>
    public Rect Clip { get; set; } = Screen.Rect;

    public readonly Matrix3x2 ToScreen(Transform transform) => transform.FlatMatrix * WorldToScreen;
}
