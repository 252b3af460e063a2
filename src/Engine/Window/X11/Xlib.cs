using System.Runtime.InteropServices;

namespace Yorunami.Engine;

/// <summary>
/// Functions and records of the X library that the window library doesn't offer. The records have the layout of a 64-bit process.
/// </summary>
internal static unsafe class Xlib
{
    public const int KeyPress = 2, ButtonPress = 4, ButtonRelease = 5;

    private const string Library = "libX11.so.6";

    /// <summary>The window library's connection to the X server; 0 if the window isn't an X window.</summary>
    public static nint WindowConnection => OperatingSystem.IsLinux() && Environment.Is64BitProcess ? glXGetCurrentDisplay() : 0;

    [DllImport(Library)]
    public static extern nint XOpenDisplay(nint name);

    [DllImport(Library)]
    public static extern int XCloseDisplay(nint display);

    /// <summary>
    /// Sets the decoder for one type of event, and returns the earlier decoder. An event for which the decoder returns 0 is
    /// dropped.
    /// </summary>
    [DllImport(Library)]
    public static extern delegate* unmanaged<nint, Event*, nint, int> XESetWireToEvent(
        nint display, int eventType, delegate* unmanaged<nint, Event*, nint, int> decoder);

    [DllImport(Library)]
    public static extern byte XKeysymToKeycode(nint display, nuint symbol);

    [DllImport(Library)]
    public static extern int XPending(nint display);

    [DllImport(Library)]
    public static extern int XNextEvent(nint display, Event* next);

    [DllImport(Library)]
    public static extern int XFilterEvent(Event* offered, nint window);

    [DllImport(Library)]
    public static extern int XFree(nint memory);

    [DllImport(Library)]
    public static extern nint XOpenIM(nint display, nint database, nint name, nint kind);

    [DllImport(Library)]
    public static extern int XCloseIM(nint method);

    // This function and some others take any number of names with their values. A 0 in place of the next name ends them.
    [DllImport(Library)]
    public static extern nint XSetIMValues(nint method, nint name, nint value, nint end = 0);

    [DllImport(Library)]
    public static extern nint XCreateIC(
        nint method, nint name1, nint value1, nint name2, nint value2, nint name3, nint value3, nint end = 0);

    [DllImport(Library)]
    public static extern nint XSetICValues(nint context, nint name, nint value, nint end = 0);

    [DllImport(Library)]
    public static extern nint XVaCreateNestedList(
        int unused, nint name1, nint value1, nint name2 = 0, nint value2 = 0, nint name3 = 0, nint value3 = 0,
        nint name4 = 0, nint value4 = 0, nint end = 0);

    [DllImport(Library)]
    public static extern void XSetICFocus(nint context);

    [DllImport(Library)]
    public static extern void XUnsetICFocus(nint context);

    [DllImport(Library)]
    public static extern nint Xutf8ResetIC(nint context);

    [DllImport(Library)]
    public static extern int Xutf8LookupString(nint context, Event* key, byte* text, int room, nuint* symbol, int* status);

    [DllImport(Library)]
    public static extern int XLookupString(Event* key, byte* text, int room, nuint* symbol, nint status);

    /// <summary>
    /// The address of a name for the X library. The name must be written as "…"u8: only such a text ends with a zero and never
    /// moves.
    /// </summary>
    public static nint Name(ReadOnlySpan<byte> literal)
    {
        fixed (byte* name = literal) return (nint)name;
    }

    [DllImport("libGL.so.1")]
    private static extern nint glXGetCurrentDisplay();

    /// <summary>
    /// An event of any type. Its size is that of the largest event, and its fields are those of a key or a button.
    /// </summary>
    [StructLayout(LayoutKind.Explicit, Size = 192)]
    public struct Event
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(24)] public nint Display;
        [FieldOffset(32)] public nint Window;
        [FieldOffset(64)] public int X;
        [FieldOffset(68)] public int Y;
        [FieldOffset(80)] public int Modifiers;
        [FieldOffset(84)] public int KeyOrButton;
    }
}
