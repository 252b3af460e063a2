/*
 * Draws a 100 by 100 button that destroys gameObj, and does nothing while none is set.
 */
namespace Yorunami.Client;

public sealed class ImageTest : GuiComponent
{
    public SceneObject? gameObj;

    protected override void OnGui(Gui gui)
    {
        if (gui.Button(new Rect(0, 0, 100, 100), "test") && gameObj != null) gameObj.Destroy();
    }
}
