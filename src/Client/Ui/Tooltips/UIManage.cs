namespace Yorunami.Client;

/// <summary>Tells the tooltip manager where in the scene tooltips belong.</summary>
public sealed class UIManage : Component
{
    private static readonly PerHost<UIManage?> Latest = new();

    [Wired] public SceneObject canvas = null!;

    /// <summary>The one created last.</summary>
    public static UIManage? instance => Latest.Value;

    protected override void OnCreated() => Latest.Value = this;

    protected override void OnStarted() => TipsManage.GetInstance().SetCanvas(canvas);
}
