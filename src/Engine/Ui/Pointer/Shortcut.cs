namespace Yorunami.Engine;

/// <summary>
/// A key in a finger's place: it presses a control where a finger could reach it, and once a finger's press would count there.
/// </summary>
public sealed class Shortcut
{
    private readonly Sight sight = new();
    private SceneObject? control;

    public bool IsLookDue => sight.IsLookDue;

    /// <summary>A touch on its middle would land on it.</summary>
    public static bool CanReach(SceneObject thing)
    {
        var middle = thing.Transform.ScreenRect.Centre;
        return Screen.Rect.Contains(middle) && Input.GraphicAt(middle)?.Owner.IsWithin(thing) == true;
    }

    /// <summary>Presses it as a finger on its middle would.</summary>
    public static void Press(SceneObject control)
    {
        var middle = control.Transform.ScreenRect.Centre;
        var pointer = new PointerEvent(middle, middle, default, Wheel: 0);
        Receivers.Send<IPressHandler>(control, pointer, (handler, e) => handler.OnPress(e));
        Receivers.Send<IPressHandler>(control, pointer, (handler, e) => handler.OnRelease(e));
        if (control.IsActive) Receivers.Send<IClickHandler>(control, pointer, (handler, e) => handler.OnClick(e));
    }

    /// <summary>Takes note of what the key stands for now.</summary>
    public void Watch(SceneObject? wanted) => sight.Watch(control = wanted != null && CanReach(wanted) ? wanted : null);

    public void Press()
    {
        if (control != null && sight.Take()) Press(control);
    }
}
