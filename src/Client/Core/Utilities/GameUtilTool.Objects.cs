namespace Yorunami.Client;

public static partial class GameUtilTool
{
    /// <summary>
    /// Copies an object, and adds the copy to a parent. The copy keeps the original's local scale and local position. With one of
    /// the two flags, it gets another position.
    /// </summary>
    /// <param name="dontMove">Whether the copy stands at the same point of the world as the original.</param>
    /// <param name="worldPosStays">
    /// Whether the copy keeps its place in the world when it gets the parent. Until then it has no parent, so this place is the
    /// original's local position. If both flags are set, <paramref name="dontMove"/> decides.
    /// </param>
    public static SceneObject AddChild(
        SceneObject template, SceneObject mParent, bool dontMove = false, bool worldPosStays = false)
    {
        var copy = template.Copy();
        copy.SetParent(mParent, worldPosStays);
        copy.Transform.LocalScale = template.Transform.LocalScale;
        if (dontMove) copy.Transform.Position = template.Transform.Position;
        return copy;
    }

    public static T? AddChild<T>(SceneObject template, SceneObject mParent, bool dontMove = false, bool worldPosStays = false)
        where T : Component => AddChild(template, mParent, dontMove, worldPosStays).Get<T>();

    public static void RestObjPos(Transform trs)
    {
        trs.LocalPosition = Vector3.Zero;
        trs.LocalScale = Vector3.One;
    }

    /// <summary>
    /// Destroys all children of an object, the last one first. If <paramref name="isImmediate"/> is true, this happens at once,
    /// and otherwise at the end of the frame.
    /// </summary>
    public static void ClearChild(SceneObject parent, bool isImmediate = false)
    {
        foreach (var child in parent.Children.Reverse())
        {
            if (isImmediate) child.DestroyNow();
            else child.Destroy();
        }
    }

    /// <summary>Gives an object the size and the place of another one, relative to their parents.</summary>
    /// <param name="ori">The object whose values are copied.</param>
    public static void CopyRectTransform(Transform ori, Transform tar)
    {
        tar.AnchorMax = ori.AnchorMax;
        tar.AnchorMin = ori.AnchorMin;
        tar.Pivot = ori.Pivot;
        tar.AnchoredPosition = ori.AnchoredPosition;
        tar.SizeDelta = ori.SizeDelta;
    }

    public static List<SceneObject> getChildren(SceneObject parent) => [.. parent.Children];

    /// <summary>The object itself and all objects below it, level by level.</summary>
    public static List<SceneObject> getAllChildren(SceneObject root)
    {
        List<SceneObject> all = [root];
        for (var i = 0; i < all.Count; i++) all.AddRange(all[i].Children);
        return all;
    }

    public static T? FindCom<T>(SceneObject parent, string mName) where T : class => parent.Find(mName)?.Get<T>();

    public static T AddCom<T>(SceneObject parent, string mName) where T : Component, new() =>
        (parent.Find(mName) ?? throw new ArgumentException($"{parent.Path} has no child {mName}")).Add<T>();

    /// <summary>Adds a new request component to an object, and destroys the object's earlier request of the same class.</summary>
    public static T addAPItoObject<T>(SceneObject go) where T : Component, new()
    {
        go.Get<T>()?.Destroy();
        return go.Add<T>();
    }
}
