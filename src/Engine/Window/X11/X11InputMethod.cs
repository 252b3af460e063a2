using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using System.Text;
using static Yorunami.Engine.Xlib;

namespace Yorunami.Engine;

/// <summary>
/// Connects input fields with the player's input method under X11. The window library does that badly: the unfinished text is
/// drawn outside the window, and the Enter that ends a conversion arrives as a key. So while a field has the focus, this class
/// takes the keys away from the library, and sends them to the input method through a connection of our own.
/// </summary>
internal static unsafe class X11InputMethod
{
    private const nint ReportsItsText = 0x0002, ShowsNoStatus = 0x0400;

    private const int ShiftHeld = 1, ControlHeld = 4, NotEnoughRoom = -1;
    private const nuint LeftShift = 0xFFE1, RightShift = 0xFFE2;

    private static readonly Dictionary<nuint, Key> KeysBySymbol = new()
    {
        [0xFF1B] = Key.Escape, [0xFF0D] = Key.Enter, [0xFF8D] = Key.Enter, [0xFF09] = Key.Tab,
        [0xFF08] = Key.Backspace, [0xFFFF] = Key.Delete, [0xFF50] = Key.Home, [0xFF57] = Key.End,
        [0xFF51] = Key.Left, [0xFF52] = Key.Up, [0xFF53] = Key.Right, [0xFF54] = Key.Down,
        ['a'] = Key.A, ['c'] = Key.C, ['v'] = Key.V, ['x'] = Key.X,
    };

    // The X library calls TakeAway on whichever thread is reading the connection.
    private static readonly ConcurrentQueue<Event> Taken = new();

    // The X library gets the address of this record, so the record lies in native memory, which never moves.
    private static readonly X11Preedit.Callback* OnMethodEnd =
        (X11Preedit.Callback*)NativeMemory.AllocZeroed((nuint)sizeof(X11Preedit.Callback));

    private static delegate* unmanaged<nint, Event*, nint, int> originalDecoder;

    private static nint display, method, context;
    private static IKeyboardFocus? field;
    private static (int Left, int Right) shiftKeys;

    private static Vector2 candidateSpot;
    private static bool methodHasFocus;

    public static void Open()
    {
        if (WindowConnection == 0) return;

        var inputMethod = Environment.GetEnvironmentVariable("XMODIFIERS");
        if (inputMethod is null or "" or "@im=none") return;

        display = XOpenDisplay(0);
        method = display == 0 ? 0 : XOpenIM(display, 0, 0, 0);
        if (method == 0) return;
        OnMethodEnd->Function = (nint)(delegate* unmanaged<nint, nint, nint, void>)&MethodHasEnded;
        XSetIMValues(method, Name("destroyCallback"u8), (nint)OnMethodEnd);
        shiftKeys = (XKeysymToKeycode(display, LeftShift), XKeysymToKeycode(display, RightShift));
        originalDecoder = XESetWireToEvent(WindowConnection, KeyPress, &TakeAway);
    }

    public static void Close()
    {
        if (method != 0) _ = XCloseIM(method);
        if (display != 0) _ = XCloseDisplay(display);
        display = 0;
        method = 0;
        context = 0;
        field = null;
        methodHasFocus = false;
        Taken.Clear();
    }

    /// <summary>
    /// Passes keys to the input method, and what it returns to the input field. To be called each time after the window library
    /// has read its events.
    /// </summary>
    public static void Read(Letterbox letterbox, bool windowHasFocus)
    {
        if (display == 0) return;
        TakeReturnedKeys();
        FollowFocus(Host.Service<InputState>().Focus, windowHasFocus);
        while (Taken.TryDequeue(out var key))
        {
            // The key came through the window library's connection, but the input method has to return it through ours.
            key.Display = display;
            PrepareForKey(key.Window, letterbox);
            Offer(&key);
            TakeReturnedKeys();
        }
    }

    // To be called before each request to the input method. As long as there are returned keys that nobody has taken, it replies
    // to no request, and we would wait for ever.
    private static void TakeReturnedKeys()
    {
        while (XPending(display) > 0)
        {
            Event returned;
            _ = XNextEvent(display, &returned);
            Offer(&returned);
        }
    }

    // Called by the X library for each key of the window, before the window library gets it.
    [UnmanagedCallersOnly]
    private static int TakeAway(nint connection, Event* key, nint wire)
    {
        var result = originalDecoder(connection, key, wire);
        if (field is null || method == 0) return result;
        Taken.Enqueue(*key);

        // A result of 0 drops the key. The window library still needs Shift, for a click that extends the selection.
        return key->KeyOrButton == shiftKeys.Left || key->KeyOrButton == shiftKeys.Right ? result : 0;
    }

    [UnmanagedCallersOnly]
    private static void MethodHasEnded(nint endedMethod, nint userData, nint nothing)
    {
        method = 0;
        context = 0;
        methodHasFocus = false;
        X11Preedit.Clear();
    }

    // Takes the focus away from the input method while the player can't type. PrepareForKey gives it back, since only a key tells
    // the window for which the input method has to work.
    private static void FollowFocus(IKeyboardFocus? focus, bool windowHasFocus)
    {
        // A field that loses the focus takes over the unfinished text, so the input method must forget it.
        if (context != 0 && !ReferenceEquals(focus, field))
        {
            var forgotten = Xutf8ResetIC(context);
            if (forgotten != 0) _ = XFree(forgotten);
            X11Preedit.Clear();
        }
        field = focus;
        var playerMayType = field is not null && windowHasFocus;
        if (playerMayType || !methodHasFocus) return;
        XUnsetICFocus(context);
        methodHasFocus = false;
    }

    private static void PrepareForKey(nint window, Letterbox letterbox)
    {
        if (method != 0 && context == 0) Connect(window);
        if (context == 0 || field is null) return;
        if (!methodHasFocus) XSetICFocus(context);
        methodHasFocus = true;
        var pixel = letterbox.ToPixel(field.CandidateSpot);
        if (pixel == candidateSpot) return;
        candidateSpot = pixel;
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
            Name("inputStyle"u8), ReportsItsText | ShowsNoStatus,
            Name("clientWindow"u8), window,
            Name("preeditAttributes"u8), attributes);
        _ = XFree(attributes);
        if (context != 0) return;

        // The input method can't report its text to us. So from now on the window library gets all keys again.
        EngineLog.Info("The input method draws its unfinished text itself");
        _ = XCloseIM(method);
        method = 0;
    }

    // Offers an event to the input method. An event that the input method doesn't take is an ordinary key or a finished text, and
    // goes to the field.
    private static void Offer(Event* offered)
    {
        if (XFilterEvent(offered, 0) != 0 || offered->Type != KeyPress) return;

        var (symbol, text) = LookUp(offered, room: 64);
        var shift = (offered->Modifiers & ShiftHeld) != 0;
        var control = (offered->Modifiers & ControlHeld) != 0;

        // Letters count as keys only together with Control. The keys without a letter, such as Enter, have symbols above 'z'.
        var mayBeKey = control || symbol > 'z';
        Key? key = mayBeKey && KeysBySymbol.TryGetValue(symbol, out var named) ? named : null;
        if (key is not null) text = "";
        else if (text.All(char.IsControl)) return;
        Host.Service<InputState>().Add(new Keystroke(key, text, shift, control));
    }

    private static (nuint Symbol, string Text) LookUp(Event* key, int room)
    {
        var bytes = new byte[room];
        nuint symbol = 0;
        var status = 0;
        fixed (byte* text = bytes)
        {
            var length = context != 0
                ? Xutf8LookupString(context, key, text, room, &symbol, &status)
                : XLookupString(key, text, room, &symbol, 0);
            return status == NotEnoughRoom ? LookUp(key, length) : (symbol, Encoding.UTF8.GetString(bytes, 0, length));
        }
    }
}
