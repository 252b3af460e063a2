namespace Yorunami.Engine;

/// <summary>
/// Raises a signal for each pointer event of its object, for templates and code that have no handler of their own.
/// </summary>
public sealed class PointerSignals : Component, IPressHandler, IClickHandler, IHoverHandler
{
    public Signal Pressed { get; } = new();
    public Signal Released { get; } = new();
    public Signal Clicked { get; } = new();
    public Signal Entered { get; } = new();
    public Signal Exited { get; } = new();

    public void OnPress(PointerEvent pointer) => Pressed.Invoke();

    public void OnRelease(PointerEvent pointer) => Released.Invoke();

    public void OnClick(PointerEvent pointer) => Clicked.Invoke();

    public void OnEnter(PointerEvent pointer) => Entered.Invoke();

    public void OnExit(PointerEvent pointer) => Exited.Invoke();
}
