namespace Yorunami.Client;

public sealed class InstantiateController : AbsSingleBase<InstantiateController>
{
    // How far a view that fills the screen reaches beyond each edge, in canvas units. Otherwise a thin line could be seen there.
    private static readonly Vector2 Bleed = new(2);

    /// <summary>Opens a view and returns it, or null if its template is missing or if it is open already.</summary>
    public static T? Open<T>(string path, Action<T>? setUp = null) where T : GameView, new()
    {
        if (GetInstance().InstantiateStackView<T>(path) is not { } view) return null;
        setUp?.Invoke(view);
        view.Open();
        return view;
    }

    public static GameView? Open(string path, Action<GameView>? setUp = null)
    {
        if (Create(path) is not { } view) return null;
        setUp?.Invoke(view);
        view.Open();
        return view;
    }

    /// <summary>Creates a view without opening it. Null if its template is missing or if it is open already.</summary>
    public static GameView? Create(string path) => GetInstance().InstantiateStackView(path)?.Get<GameView>();

    /// <param name="parent">Null means the usual container.</param>
    /// <param name="limitFIFO">Whether a view that is open already is closed and used again.</param>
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
        var fillsParent = transform.AnchorMin == Vector2.Zero && transform.AnchorMax == Vector2.One;

        // A view that fills its parent ignores the position. A view without a size is no rectangle that could be placed by its
        // anchors.
        if (fillsParent) transform.SetOffsets(-Bleed, Bleed);
        else if (transform.Size == Vector2.Zero) transform.LocalPosition = position;
        else transform.AnchoredPosition = position.AsVector2();
    }
}
