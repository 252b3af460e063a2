/*
 * Turns the window library's button states and event queues into calls of InputFeed. Each Read
 * handles the mouse, then typed characters, then keys, and last the X11 input method, which needs
 * the focus that the mouse step has just found. The pointer, the focus and the held keys are
 * remembered between reads, so that moves, a lost focus and key releases can be told by comparing.
 */
using Raylib_cs;

namespace Yorunami.Engine;

internal sealed class WindowInput
{
    private static readonly (KeyboardKey Real, Key Key)[] Keys =
    [
        (KeyboardKey.LeftShift, Key.Shift), (KeyboardKey.RightShift, Key.Shift),
        (KeyboardKey.LeftControl, Key.Control), (KeyboardKey.RightControl, Key.Control),
        (KeyboardKey.LeftSuper, Key.Control), (KeyboardKey.RightSuper, Key.Control), // The command keys of a Mac
        (KeyboardKey.Escape, Key.Escape), (KeyboardKey.Enter, Key.Enter), (KeyboardKey.KpEnter, Key.Enter),
        (KeyboardKey.Tab, Key.Tab),
        (KeyboardKey.Backspace, Key.Backspace), (KeyboardKey.Delete, Key.Delete),
        (KeyboardKey.Left, Key.Left), (KeyboardKey.Right, Key.Right), (KeyboardKey.Home, Key.Home), (KeyboardKey.End, Key.End),
        (KeyboardKey.Up, Key.Up), (KeyboardKey.Down, Key.Down),
        (KeyboardKey.A, Key.A), (KeyboardKey.C, Key.C), (KeyboardKey.V, Key.V), (KeyboardKey.X, Key.X),
    ];

    /// <summary>
    /// Has the same order as Keys, with one entry for each real key, so left and right Shift are
    /// tracked apart.
    /// </summary>
    private readonly bool[] isHeld = new bool[Keys.Length];

    private readonly bool hearsEveryClick = X11Button.Listen();
    private Vector2 pointer;
    private bool hasFocus;

    /// <summary>To be called each time after the window library has read its events.</summary>
    public void Read(Letterbox letterbox)
    {
        ReadMouse(letterbox);
        // The queue gives one code point at a time, and 0 when it is empty. A code point above
        // U+FFFF becomes a string of two chars.
        for (var character = Raylib.GetCharPressed(); character > 0; character = Raylib.GetCharPressed())
            InputFeed.Type(char.ConvertFromUtf32(character));
        ReadKeys();
        X11InputMethod.Read(letterbox, hasFocus);
    }

    private void ReadMouse(Letterbox letterbox)
    {
        var position = letterbox.ToScreen(Raylib.GetMousePosition());
        if (hearsEveryClick)
        {
            while (X11Button.TryTake(out var change)) PressOrRelease(change.IsDown, letterbox.ToScreen(change.Place));
        }
        else if (Raylib.IsMouseButtonPressed(MouseButton.Left) || Raylib.IsMouseButtonReleased(MouseButton.Left))
        {
            PressOrRelease(Raylib.IsMouseButtonDown(MouseButton.Left), position);
        }
        // Clicks taken above may have left the pointer at an older place, so this brings it to the
        // present one.
        if (position != pointer) MovePointer(position);

        // This comes after the clicks, so that a click here counts even if the player then clicked in another window.
        var hadFocus = hasFocus;
        hasFocus = Raylib.IsWindowFocused();
        if (hadFocus && !hasFocus) InputFeed.LosePointer();

        InputFeed.HoldRightButton(Raylib.IsMouseButtonDown(MouseButton.Right));

        var notches = Raylib.GetMouseWheelMove();
        if (notches != 0) InputFeed.Scroll(notches);
    }

    private void PressOrRelease(bool isDown, Vector2 position)
    {
        MovePointer(position);
        // A release counts anywhere, so a press can end over the bars beside the screen. A press
        // there is dropped.
        if (!isDown) InputFeed.Release();
        else if (Screen.Rect.Contains(position)) InputFeed.Press();
    }

    private void MovePointer(Vector2 position)
    {
        pointer = position;
        InputFeed.MovePointer(position);
    }

    private void ReadKeys()
    {
        // This queue also holds keys that were pressed and released since the last call.
        for (var pressed = Raylib.GetKeyPressed(); pressed > 0; pressed = Raylib.GetKeyPressed())
        {
            for (var i = 0; i < Keys.Length; i++)
                if (Keys[i].Real == (KeyboardKey)pressed) Press(i);
        }

        for (var i = 0; i < Keys.Length; i++)
        {
            if (Raylib.IsKeyPressedRepeat(Keys[i].Real)) Press(i);
            // A key tapped between two reads was marked as held by the queue above and is already
            // up here, so its release follows in the same call.
            if (!isHeld[i] || Raylib.IsKeyDown(Keys[i].Real)) continue;
            isHeld[i] = false;
            InputFeed.ReleaseKey(Keys[i].Key);
        }
    }

    private void Press(int index)
    {
        isHeld[index] = true;
        InputFeed.PressKey(Keys[index].Key);
    }
}
