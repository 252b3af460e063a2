namespace Yorunami.Engine;

/// <summary>The state of pointer and keys in this frame. It comes from <see cref="InputFeed"/>.</summary>
public static class Input
{
    public static Touch? Touch => State.Touch;

    /// <summary>The pointer's last place on the screen, pressed or not.</summary>
    public static Vector2 PointerPosition => State.Position;

    /// <summary>How many notches the wheel has turned in this frame; up is positive.</summary>
    public static float Wheel => State.Wheel;

    /// <summary>How many seconds ago a touch last began or ended, or a key went down.</summary>
    public static double SecondsSinceTouchOrKey => Clock.RealTime - State.PressedAt;

    /// <summary>Whether the mouse's right button is held. Only the left button makes a <see cref="Touch"/>.</summary>
    public static bool IsRightButtonHeld => State.IsRightButtonHeld;

    private static InputState State => Host.Service<InputState>();

    /// <summary>Whether a key is held. One that went down and up between two frames counts as held for one frame.</summary>
    public static bool IsHeld(Key key) => State.IsHeld(key);

    public static bool WentDown(Key key) => State.WentDown(key);

    public static bool WasTyped(char letter) => State.WasTyped(letter);

    /// <summary>The graphic that a touch at this point of the screen would reach.</summary>
    public static Graphic? GraphicAt(Vector2 point) => Host.Service<CanvasStack>().GraphicAt(point);

    /// <summary>The object whose handler of this kind would get the events of a touch at this point.</summary>
    public static SceneObject? ReceiverAt<THandler>(Vector2 point) => Receivers.Nearest<THandler>(GraphicAt(point)?.Owner);
}
