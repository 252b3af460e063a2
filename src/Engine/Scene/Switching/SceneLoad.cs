namespace Yorunami.Engine;

/// <summary>A scene on its way in.</summary>
public sealed class SceneLoad : ICompletion
{
    /// <summary>Where progress stops while activation is held.</summary>
    public const float Ready = 0.9f;

    internal SceneLoad(int scene) => Scene = scene;

    public int Scene { get; }
    public float Progress { get; internal set; }
    public bool AllowActivation { get; set; } = true;
    public bool IsDone => Progress >= 1;
}
