namespace Yorunami.Engine;

/// <summary>The way in which a graphic is drawn, as the objects above it decide: place, tint, material, glow and mask.</summary>
public struct Brush(Painter painter)
{
    public readonly Painter Painter => painter;

    public Matrix3x2 WorldToScreen { get; set; } = Canvas.WorldToScreen;

    /// <summary>The colour with which every colour is multiplied. Its alpha is the product of all groups above.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>The material of images that have none of their own.</summary>
    public Material? Material { get; set; }

    /// <summary>The share by which images are brightened.</summary>
    public float Glow { get; set; }

    /// <summary>The part of the screen to which the masks above limit the drawing.</summary>
    public Rect Clip { get; set; } = Screen.Rect;

    public readonly Matrix3x2 ToScreen(Transform transform) => transform.FlatMatrix * WorldToScreen;
}
