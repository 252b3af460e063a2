namespace Yorunami.Client;

/// <summary>Shows a button that destroys an object.</summary>
public sealed class ImageTest : GuiComponent
{
    public SceneObject? gameObj;

    protected override void OnGui(Gui gui)
    {
        if (gui.Button(new Rect(0, 0, 100, 100), "test") && gameObj != null) gameObj.Destroy();
    }
}
