namespace Yorunami.Engine;

/// <summary>
/// Lets a key press a control. The key works only if the mouse could click the control now, and only once such a click would
/// count.
/// </summary>
public sealed class Shortcut
{
    private readonly Sight sight = new();
    private SceneObject? control;

    public bool IsWatchDue => sight.IsWatchDue;

    /// <summary>Whether a touch on the middle of the object would land on it.</summary>
    public static bool CanReach(SceneObject thing)
    {
        var middle = thing.Transform.ScreenRect.Centre;
        return Screen.Rect.Contains(middle) && Input.GraphicAt(middle)?.Owner.IsWithin(thing) == true;
    }

    /// <summary>Presses, releases and clicks the control at once, as a mouse click on its middle would.</summary>
    public static void Press(SceneObject control)
    {
        var middle = control.Transform.ScreenRect.Centre;
        var pointer = new PointerEvent(middle, middle, default, Wheel: 0);
        Receivers.Send<IPressHandler>(control, pointer, (handler, e) => handler.OnPress(e));
        Receivers.Send<IPressHandler>(control, pointer, (handler, e) => handler.OnRelease(e));

        // The press may have hidden the control.
        if (control.IsActive) Receivers.Send<IClickHandler>(control, pointer, (handler, e) => handler.OnClick(e));
    }

    /// <summary>Takes note of the control that the key would press now; null for none.</summary>
    public void Watch(SceneObject? wanted)
    {
        control = wanted != null && CanReach(wanted) ? wanted : null;
        sight.Watch(control);
    }

    /// <summary>Presses the control that was noted last, if the press counts.</summary>
    public void Press()
    {
        if (control == null) return;
        var counts = sight.TakePress();
        if (counts) Press(control);
    }
}
