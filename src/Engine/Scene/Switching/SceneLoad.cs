namespace Yorunami.Engine;

public sealed class SceneLoad : ICompletion
{
    /// <summary>The progress at which a load stops until it may be activated.</summary>
    public const float Ready = 0.9f;

    internal SceneLoad(int scene) => Scene = scene;

    public int Scene { get; }
    public float Progress { get; internal set; }
    public bool AllowActivation { get; set; } = true;
    public bool IsDone => Progress >= 1;
}
