namespace Yorunami.Engine;

/// <summary>
/// Computes sizes and places of objects on a canvas. The engine does so by itself before every drawing. Other code calls this
/// class only if it needs a size or place earlier.
/// </summary>
public static class Layout
{
    /// <summary>Lays out the object and all below it at once, also while it is hidden.</summary>
    public static void LayoutNow(this SceneObject root)
    {
        Arrange(root, Axis.Horizontal);
        Arrange(root, Axis.Vertical);
    }

    /// <summary>
    /// The width or height that the object's text, image or group needs, unless the object's <see cref="LayoutHint"/> gives
    /// another size.
    /// </summary>
    public static float PreferredSize(this SceneObject item, Axis axis)
    {
        var hint = LayoutHint.Of(item);
        var size = hint?.Preferred(axis) ?? SizeFromComponents(item, axis) ?? item.Transform.Size[(int)axis];
        return Math.Max(size, hint?.Minimum(axis) ?? 0);
    }

    /// <summary>The share of the spare room that lies to the left of the content, or above it.</summary>
    internal static float Share(this TextAlignment alignment, Axis axis)
    {
        // TextAlignment lists the upper three alignments, then the middle ones, then the lower ones.
        var place = axis == Axis.Horizontal ? (int)alignment % 3 : (int)alignment / 3;
        return place / 2f;
    }

    internal static void Resize(this Transform transform, Axis axis, float size) =>
        transform.Size = transform.Size.WithElement((int)axis, size);

    // The size that the object's text, image or group needs. If the object has an image and a text or group, the image is only
    // the background and doesn't count. Null if there is none of the three, or only an image without a sprite.
    private static float? SizeFromComponents(SceneObject item, Axis axis)
    {
        ILayoutSource? best = null;
        foreach (var component in item.Components)
        {
            if (!component.Enabled || component is not ILayoutSource source) continue;
            if (best is null or Image) best = source;
        }
        return best is Image { Sprite: null } ? null : best?.PreferredSize(axis);
    }

    private static void Arrange(SceneObject node, Axis axis)
    {
        if (node.Get<SizeFitter>() is { Enabled: true } fitter) fitter.Arrange(axis);
        if (node.Get<LayoutGroup>() is { Enabled: true } group) group.Arrange(axis);
        foreach (var child in node.Children)
            if (child.ActiveSelf) Arrange(child, axis);
    }
}
