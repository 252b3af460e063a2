namespace Yorunami.Engine;

/// <summary>
/// How the window, or a test in its place, tells the engine what the player does. It counts from the next frame.
/// </summary>
public static class InputFeed
{
    private static InputState State => Host.Service<InputState>();

    public static void MovePointer(Vector2 screenPoint) => State.Enqueue(PointerAction.Move, screenPoint);

    public static void Press() => State.Enqueue(PointerAction.Press);

    public static void Release() => State.Enqueue(PointerAction.Release);

    /// <summary>
    /// The pointer left the window or the window lost the focus: a touch ends without a click, nothing is hovered.
    /// </summary>
    public static void LosePointer() => State.Enqueue(PointerAction.Lose);

    /// <summary>Press and release at one point; it takes two frames.</summary>
    public static void Tap(Vector2 screenPoint)
    {
        MovePointer(screenPoint);
        Press();
        Release();
    }

    public static void HoldRightButton(bool isHeld) => State.IsRightButtonHeld = isHeld;

    public static void Scroll(float notches) => State.AddWheel(notches);

    /// <summary>Also for every repetition of a held key.</summary>
    public static void PressKey(Key key) => State.PressKey(key);

    public static void ReleaseKey(Key key) => State.ReleaseKey(key);

    public static void TapKey(Key key)
    {
        PressKey(key);
        ReleaseKey(key);
    }

    /// <summary>Finished characters, from the keyboard or an input method.</summary>
    public static void Type(string text) => State.Add(new Keystroke(null, text, false, false));

    /// <summary>An input method's unfinished text, in place of the last one. The empty text ends it.</summary>
    public static void Compose(Composition unfinished) => State.Add(new Keystroke(null, "", false, false, unfinished));
}
