namespace Yorunami.Engine;

/// <summary>Pointer and keys as they stand in this frame. <see cref="InputFeed"/> is where they come from.</summary>
public static class Input
{
    /// <summary>None while nothing touches the screen.</summary>
    public static Touch? Touch => State.Touch;

    /// <summary>Where the pointer is or last was on the screen, pressed or not.</summary>
    public static Vector2 PointerPosition => State.Position;

    /// <summary>The wheel's notches in this frame; up is positive.</summary>
    public static float Wheel => State.Wheel;

    /// <summary>Since a touch began or ended, or a key went down: any of them may bring something up.</summary>
    public static double SecondsSincePress => Clock.RealTime - State.PressedAt;

    /// <summary>The mouse's right button, which is no touch.</summary>
    public static bool IsRightButtonHeld => State.IsRightButtonHeld;

    private static InputState State => Host.Service<InputState>();

    /// <summary>A key that went down and up between two frames still reads as held for one.</summary>
    public static bool IsHeld(Key key) => State.IsHeld(key);

    public static bool WentDown(Key key) => State.WentDown(key);

    /// <summary>The character was typed in this frame.</summary>
    public static bool WasTyped(char letter) => State.WasTyped(letter);

    /// <summary>The graphic that a touch at this point of the screen would land on.</summary>
    public static Graphic? GraphicAt(Vector2 point) => Host.Service<CanvasStack>().GraphicAt(point);

    /// <summary>The object that would get an event of that handler interface from a touch at this point.</summary>
    public static SceneObject? ReceiverAt<THandler>(Vector2 point) => Receivers.Nearest<THandler>(GraphicAt(point)?.Owner);
}
