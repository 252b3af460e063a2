namespace Yorunami.Client;

/// <summary>Makes a view's object from its template and puts it in its place.</summary>
public sealed class InstantiateController : AbsSingleBase<InstantiateController>
{
    // A view that fills its parent reaches a little beyond it, so that no seam shows at the screen's edge.
    private static readonly Vector2 Bleed = new(2);

    /// <summary>Makes the view under the UI container, lets the caller fill it, and opens it.</summary>
    public static T? Open<T>(string path, Action<T>? setUp = null) where T : GameView, new()
    {
        if (GetInstance().InstantiateStackView<T>(path) is not { } view) return null;
        setUp?.Invoke(view);
        view.Open();
        return view;
    }

    /// <summary>Opens a screen that is known by its template alone.</summary>
    public static GameView? Open(string path, Action<GameView>? setUp = null)
    {
        if (Create(path) is not { } view) return null;
        setUp?.Invoke(view);
        view.Open();
        return view;
    }

    public static GameView? Create(string path) => GetInstance().InstantiateStackView(path)?.Get<GameView>();

    /// <summary>None, with a log line, when the template is missing or its one object is in use.</summary>
    public T? InstantiateStackView<T>(
        string path, Vector3 position = default, Vector3? scale = null, SceneObject? parent = null, bool limitFIFO = false)
        where T : Component, new() => InstantiateStackView(path, position, scale, parent, limitFIFO)?.GetOrAdd<T>();

    /// <inheritdoc cref="InstantiateStackView{T}"/>
    public SceneObject? InstantiateStackView(
        string path, Vector3 position = default, Vector3? scale = null, SceneObject? parent = null, bool limitFIFO = false)
    {
        if (PrefabController.GetInstance().GetPrefab(path, limitFIFO) is not { } instance)
        {
            EngineLog.Warning($"The view {path} is missing or already open");
            return null;
        }
        instance.Name = Path.GetFileName(path);
        instance.SetParent(parent ?? SceneConstant.UIContainer);
        Place(instance.Transform, position, scale ?? Vector3.One);
        return instance;
    }

    private static void Place(Transform transform, Vector3 position, Vector3 scale)
    {
        transform.LocalScale = scale;
        if (transform.AnchorMin == Vector2.Zero && transform.AnchorMax == Vector2.One) transform.SetOffsets(-Bleed, Bleed);
        else if (transform.Size == Vector2.Zero) transform.LocalPosition = position;
        else transform.AnchoredPosition = position.AsVector2();
    }
}
