using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using System.Text;
using static Yorunami.Engine.Xlib;

namespace Yorunami.Engine;

/// <summary>
/// Talks to the player's input method while a field has the focus. The window library can't: it lets the unfinished text be
/// drawn outside the window, and reports the Enter that ends a conversion as a key. So the keys are taken from it for that time
/// and go through a connection of our own.
/// </summary>
internal static unsafe class X11InputMethod
{
    private const nint ReportsItsText = 0x0002 | 0x0400;
    private const int ShiftHeld = 1, ControlHeld = 4, NotEnoughRoom = -1;
    private const nuint LeftShift = 0xFFE1, RightShift = 0xFFE2;

    private static readonly Dictionary<nuint, Key> Keys = new()
    {
        [0xFF1B] = Key.Escape, [0xFF0D] = Key.Enter, [0xFF8D] = Key.Enter, [0xFF09] = Key.Tab,
        [0xFF08] = Key.Backspace, [0xFFFF] = Key.Delete, [0xFF50] = Key.Home, [0xFF57] = Key.End,
        [0xFF51] = Key.Left, [0xFF52] = Key.Up, [0xFF53] = Key.Right, [0xFF54] = Key.Down,
        ['a'] = Key.A, ['c'] = Key.C, ['v'] = Key.V, ['x'] = Key.X,
    };

    private static readonly ConcurrentQueue<Event> Taken = new();
    private static readonly X11Preedit.Callback* OnLost = (X11Preedit.Callback*)NativeMemory.AllocZeroed(16);
    private static delegate* unmanaged<nint, Event*, nint, int> decode;
    private static nint display, method, context;
    private static IKeyboardFocus? field;
    private static (int Left, int Right) shiftKeys;
    private static Vector2 toldSpot;
    private static bool hasFocus;

    /// <summary>Does nothing where the player has no input method.</summary>
    public static void Open()
    {
        if (WindowsDisplay == 0 || Environment.GetEnvironmentVariable("XMODIFIERS") is null or "" or "@im=none") return;
        display = XOpenDisplay(0);
        method = display == 0 ? 0 : XOpenIM(display, 0, 0, 0);
        if (method == 0) return;
        OnLost->Function = (nint)(delegate* unmanaged<nint, nint, nint, void>)&Lost;
        XSetIMValues(method, Name("destroyCallback"u8), (nint)OnLost);
        shiftKeys = (XKeysymToKeycode(display, LeftShift), XKeysymToKeycode(display, RightShift));
        decode = XESetWireToEvent(WindowsDisplay, KeyPress, &TakeAway);
    }

    public static void Close()
    {
        if (method != 0) _ = XCloseIM(method);
        if (display != 0) _ = XCloseDisplay(display);
        (display, method, context, field, hasFocus) = (0, 0, 0, null, false);
        Taken.Clear();
    }

    /// <summary>After every poll of the window.</summary>
    public static void Read(Letterbox letterbox, bool windowHasFocus)
    {
        if (display == 0) return;
        TakeAnswers();
        Follow(Host.Service<InputState>().Focus, windowHasFocus);
        while (Taken.TryDequeue(out var key))
        {
            key.Display = display;
            Attend(key.Window, letterbox);
            Offer(&key);
            TakeAnswers();
        }
    }

    // Before anything more is said: an input method that has handed a key back waits until it is taken, and we for its reply.
    private static void TakeAnswers()
    {
        while (XPending(display) > 0)
        {
            Event answer;
            _ = XNextEvent(display, &answer);
            Offer(&answer);
        }
    }

    [UnmanagedCallersOnly]
    private static int TakeAway(nint windowsDisplay, Event* key, nint wire)
    {
        var result = decode(windowsDisplay, key, wire);
        if (field is null || method == 0) return result;
        Taken.Enqueue(*key);
        // The window library must still know Shift, for a click that extends the selection.
        return key->Code == shiftKeys.Left || key->Code == shiftKeys.Right ? result : 0;
    }

    [UnmanagedCallersOnly]
    private static void Lost(nint lost, nint own, nint nothing)
    {
        (method, context, hasFocus) = (0, 0, false);
        X11Preedit.Clear();
    }

    // A field keeps what was unfinished when it is left, so the input method must forget it.
    private static void Follow(IKeyboardFocus? focus, bool windowHasFocus)
    {
        if (context != 0 && !ReferenceEquals(focus, field))
        {
            if (Xutf8ResetIC(context) is not 0 and var forgotten) _ = XFree(forgotten);
            X11Preedit.Clear();
        }
        field = focus;
        if (!hasFocus || (field is not null && windowHasFocus)) return;
        XUnsetICFocus(context);
        hasFocus = false;
    }

    /// <summary>Before a key: has the input method listen, and tells it where its candidates are to appear.</summary>
    private static void Attend(nint window, Letterbox letterbox)
    {
        if (method != 0 && context == 0) Connect(window);
        if (context == 0 || field is null) return;
        if (!hasFocus) XSetICFocus(context);
        hasFocus = true;
        var pixel = letterbox.ToPixel(field.CaretFoot);
        if (pixel == toldSpot) return;
        toldSpot = pixel;
        var spot = stackalloc short[] { (short)pixel.X, (short)pixel.Y };
        var attributes = XVaCreateNestedList(0, Name("spotLocation"u8), (nint)spot);
        XSetICValues(context, Name("preeditAttributes"u8), attributes);
        _ = XFree(attributes);
    }

    private static void Connect(nint window)
    {
        var attributes = X11Preedit.NewAttributes();
        context = XCreateIC(
            method,
            Name("inputStyle"u8), ReportsItsText,
            Name("clientWindow"u8), window,
            Name("preeditAttributes"u8), attributes);
        _ = XFree(attributes);
        if (context != 0) return;
        EngineLog.Info("The input method draws its unfinished text itself");
        _ = XCloseIM(method);
        method = 0;
    }

    /// <summary>What the input method doesn't keep, or hands back, is a plain key or finished text.</summary>
    private static void Offer(Event* offered)
    {
        if (XFilterEvent(offered, 0) != 0 || offered->Type != KeyPress) return;
        var (symbol, text) = LookUp(offered, room: 64);
        var (shift, control) = ((offered->Modifiers & ShiftHeld) != 0, (offered->Modifiers & ControlHeld) != 0);
        Key? key = Keys.TryGetValue(symbol, out var named) && (control || symbol > 'z') ? named : null;
        if (key is not null || text.Any(character => !char.IsControl(character)))
            Host.Service<InputState>().Add(new Keystroke(key, key is null ? text : "", shift, control));
    }

    private static (nuint Symbol, string Text) LookUp(Event* key, int room)
    {
        var (bytes, symbol, status) = (new byte[room], (nuint)0, 0);
        fixed (byte* text = bytes)
        {
            var length = context != 0
                ? Xutf8LookupString(context, key, text, room, &symbol, &status)
                : XLookupString(key, text, room, &symbol, 0);
            return status == NotEnoughRoom ? LookUp(key, length) : (symbol, Encoding.UTF8.GetString(bytes, 0, length));
        }
    }
}
