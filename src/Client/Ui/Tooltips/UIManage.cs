namespace Yorunami.Client;

/// <summary>Holds the object in the scene that tooltips become children of.</summary>
public sealed class UIManage : Component
{
    private static readonly PerHost<UIManage?> Latest = new();

    [Wired] public SceneObject canvas = null!;

    public static UIManage? instance => Latest.Value;

    protected override void OnCreated() => Latest.Value = this;

    protected override void OnStarted() => TipsManage.GetInstance().SetCanvas(canvas);
}
