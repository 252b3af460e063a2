using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Yorunami.Engine;

/// <summary>
/// Hears every press and release of the left button on the window's own X connection. The window library only knows
/// whether the button is down when it is asked, and so misses the instant clicks of touch pads, pens and remote desktops.
/// </summary>
internal static unsafe class X11Button
{
    private const int ButtonPress = 4, ButtonRelease = 5, LeftButton = 1;

    private static readonly ConcurrentQueue<(bool IsDown, Vector2 Place)> Changes = new();
    private static delegate* unmanaged<nint, ButtonEvent*, nint, int> decode;

    /// <summary>False where the window is not an X window.</summary>
    public static bool Listen()
    {
        var display = OperatingSystem.IsLinux() && Environment.Is64BitProcess ? glXGetCurrentDisplay() : 0;
        if (display == 0) return false;
        Changes.Clear();
        decode = XESetWireToEvent(display, ButtonPress, &Overhear);
        XESetWireToEvent(display, ButtonRelease, &Overhear);
        return true;
    }

    public static bool TryTake(out (bool IsDown, Vector2 Place) change) => Changes.TryDequeue(out change);

    [UnmanagedCallersOnly]
    private static int Overhear(nint display, ButtonEvent* decoded, nint wire)
    {
        var result = decode(display, decoded, wire);
        if (decoded->Button == LeftButton) Changes.Enqueue((decoded->Type == ButtonPress, new Vector2(decoded->X, decoded->Y)));
        return result;
    }

    [DllImport("libGL.so.1")]
    private static extern nint glXGetCurrentDisplay();

    /// <summary>Sets the function that decodes one type of event, and gives the one before.</summary>
    [DllImport("libX11.so.6")]
    private static extern delegate* unmanaged<nint, ButtonEvent*, nint, int> XESetWireToEvent(
        nint display, int eventType, delegate* unmanaged<nint, ButtonEvent*, nint, int> decoder);

    [StructLayout(LayoutKind.Explicit)]
    private struct ButtonEvent
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(64)] public int X;
        [FieldOffset(68)] public int Y;
        [FieldOffset(84)] public int Button;
    }
}
