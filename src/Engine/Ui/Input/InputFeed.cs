namespace Yorunami.Engine;

/// <summary>
/// Takes the player's input, from the window or from a test. The input takes effect from the next frame on.
/// </summary>
public static class InputFeed
{
    private static InputState State => Host.Service<InputState>();

    public static void MovePointer(Vector2 screenPoint) => State.Enqueue(PointerAction.Move, screenPoint);

    public static void Press() => State.Enqueue(PointerAction.Press);

    public static void Release() => State.Enqueue(PointerAction.Release);

    /// <summary>
    /// Says that the pointer has left the window, or the window has lost the focus. A touch ends without a click then, and
    /// nothing is hovered.
    /// </summary>
    public static void LosePointer() => State.Enqueue(PointerAction.Lose);

    /// <summary>A tap takes two frames.</summary>
    public static void Tap(Vector2 screenPoint)
    {
        MovePointer(screenPoint);
        Press();
        Release();
    }

    public static void HoldRightButton(bool isHeld) => State.HoldRightButton(isHeld);

    public static void Scroll(float notches) => State.AddWheel(notches);

    /// <summary>To be called again for every repetition of a held key.</summary>
    public static void PressKey(Key key) => State.PressKey(key);

    public static void ReleaseKey(Key key) => State.ReleaseKey(key);

    public static void TapKey(Key key)
    {
        PressKey(key);
        ReleaseKey(key);
    }

    /// <summary>Types finished characters, from the keyboard or an input method.</summary>
    public static void Type(string text) => State.Add(new Keystroke(Key: null, text, Shift: false, Control: false));

    /// <summary>Shows an input method's unfinished text in place of the last one. An empty text ends the composition.</summary>
    public static void Compose(Composition unfinished) =>
        State.Add(new Keystroke(Key: null, Text: "", Shift: false, Control: false, unfinished));
}
