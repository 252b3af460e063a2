namespace Yorunami.Client;

/// <summary>
/// Raises an event when an object in the battle is touched. The event's name is that of the object with TOUCH_DOWN or TOUCH_UP
/// after it, and its parameters are the object's name and the place where the touch began. A touch that began on the UI is
/// ignored.
/// </summary>
public sealed class MouseManager : SingleMono<MouseManager>
{
    // Where the touch began.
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
            mouseX = touch.Position.X;
            mouseY = touch.Position.Y;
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
