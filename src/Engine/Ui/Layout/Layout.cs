namespace Yorunami.Engine;

/// <summary>Layout runs by itself before every drawing; this is for code that cannot wait for it.</summary>
public static class Layout
{
    /// <summary>Lays the tree out at once, also while it is hidden.</summary>
    public static void LayoutNow(this SceneObject root)
    {
        Arrange(root, Axis.Horizontal);
        Arrange(root, Axis.Vertical);
    }

    /// <summary>
    /// The size that the object's texts, images and groups ask for, unless its <see cref="LayoutHint"/> knows better.
    /// </summary>
    public static float PreferredSize(this SceneObject item, Axis axis)
    {
        var hint = LayoutHint.Of(item);
        var size = hint?.Preferred(axis) ?? ContentSize(item, axis) ?? item.Transform.Size[(int)axis];
        return Math.Max(size, hint?.Minimum(axis) ?? 0);
    }

    /// <summary>The share of the spare room that goes before the content, from the left or the top.</summary>
    internal static float Share(this TextAlignment alignment, Axis axis) =>
        (axis == Axis.Horizontal ? (int)alignment % 3 : (int)alignment / 3) / 2f;

    internal static void Resize(this Transform transform, Axis axis, float size) =>
        transform.Size = transform.Size.WithElement((int)axis, size);

    // An image beside a group or a text is only its background.
    private static float? ContentSize(SceneObject item, Axis axis)
    {
        ILayoutSource? best = null;
        foreach (var component in item.Components)
            if (component.Enabled && component is ILayoutSource source && best is null or Image) best = source;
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
