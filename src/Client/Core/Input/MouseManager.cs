namespace Yorunami.Client;

/// <summary>
/// Announces which object of the battle was touched, as the event "its name + TOUCH_DOWN" or "+ TOUCH_UP" with the name and
/// the place where the touch began. Touches that began on the UI are not the battle's.
/// </summary>
public sealed class MouseManager : SingleMono<MouseManager>
{
    private float mouseX, mouseY;

    public bool isDown { get; private set; }

    public void MouseButtonDown(Vector2 point) => Announce(point, ETouchType.TOUCH_DOWN);

    public void MouseButtonUp(Vector2 point) => Announce(point, ETouchType.TOUCH_UP);

    public SceneObject? getTouch(Vector2 point) => Camera.Main is { } camera ? Picking.Cast(camera.RayThrough(point)) : null;

    protected override void OnFrame() => CheckClick();

    private void CheckClick()
    {
        if (Input.Touch is not { BeganOnUi: false } touch) return;
        if (touch.Phase == TouchPhase.Ended)
        {
            MouseButtonUp(touch.Position);
            isDown = false;
        }
        else if (touch.Phase == TouchPhase.Began)
        {
            (mouseX, mouseY) = (touch.Position.X, touch.Position.Y);
            MouseButtonDown(touch.Position);
            isDown = true;
        }
    }

    private void Announce(Vector2 point, ETouchType type)
    {
        if (getTouch(point) is not { } touched) return;
        EngineEventManager.Post(touched.Name + type, new object[] { touched.Name, new Vector2(mouseX, mouseY) });
    }
}
