namespace Yorunami.Client;

public static partial class GameUtilTool
{
    /// <summary>
    /// Copies an object under a parent, with the original's scale and, with <paramref name="dontMove"/>, its place.
    /// </summary>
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

    public static void RestObjPos(Transform trs) => (trs.LocalPosition, trs.LocalScale) = (Vector3.Zero, Vector3.One);

    public static void ClearChild(SceneObject parent, bool isImmediate = false)
    {
        foreach (var child in parent.Children.Reverse())
        {
            if (isImmediate) child.DestroyNow();
            else child.Destroy();
        }
    }

    public static void CopyRectTransform(Transform ori, Transform tar)
    {
        tar.AnchorMax = ori.AnchorMax;
        tar.AnchorMin = ori.AnchorMin;
        tar.Pivot = ori.Pivot;
        tar.AnchoredPosition = ori.AnchoredPosition;
        tar.SizeDelta = ori.SizeDelta;
    }

    public static List<SceneObject> getChildren(SceneObject parent) => [.. parent.Children];

    /// <summary>The object and all below it, level by level.</summary>
    public static List<SceneObject> getAllChildren(SceneObject root)
    {
        List<SceneObject> all = [root];
        for (var i = 0; i < all.Count; i++) all.AddRange(all[i].Children);
        return all;
    }

    public static T? FindCom<T>(SceneObject parent, string mName) where T : class => parent.Find(mName)?.Get<T>();

    public static T AddCom<T>(SceneObject parent, string mName) where T : Component, new() =>
        (parent.Find(mName) ?? throw new ArgumentException($"{parent.Path} has no child {mName}")).Add<T>();

    /// <summary>Puts a fresh request component in the place of the object's old one.</summary>
    public static T addAPItoObject<T>(SceneObject go) where T : Component, new()
    {
        go.Get<T>()?.Destroy();
        return go.Add<T>();
    }
}
