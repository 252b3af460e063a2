namespace Yorunami.Client;

/// <summary>Tells the tooltip manager where in the scene tooltips belong.</summary>
public sealed class UIManage : Component
{
    [Wired] public SceneObject canvas = null!;

    /// <summary>The one created last.</summary>
    public static UIManage? instance { get; private set; }

    protected override void OnCreated() => instance = this;

    protected override void OnStarted() => TipsManage.GetInstance().SetCanvas(canvas);
}
