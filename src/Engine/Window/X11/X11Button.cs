using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using static Yorunami.Engine.Xlib;

namespace Yorunami.Engine;

/// <summary>
/// Hears every press and release of the left button on the window's own X connection. The window library only knows
/// whether the button is down when it is asked, and so misses the instant clicks of touch pads, pens and remote desktops.
/// </summary>
internal static unsafe class X11Button
{
    private const int LeftButton = 1;

    private static readonly ConcurrentQueue<(bool IsDown, Vector2 Place)> Changes = new();
    private static delegate* unmanaged<nint, Event*, nint, int> decode;

    /// <summary>False where the window is not an X window.</summary>
    public static bool Listen()
    {
        if (WindowsDisplay == 0) return false;
        Changes.Clear();
        decode = XESetWireToEvent(WindowsDisplay, ButtonPress, &Overhear);
        XESetWireToEvent(WindowsDisplay, ButtonRelease, &Overhear);
        return true;
    }

    public static bool TryTake(out (bool IsDown, Vector2 Place) change) => Changes.TryDequeue(out change);

    [UnmanagedCallersOnly]
    private static int Overhear(nint display, Event* decoded, nint wire)
    {
        var result = decode(display, decoded, wire);
        if (decoded->Code == LeftButton) Changes.Enqueue((decoded->Type == ButtonPress, new Vector2(decoded->X, decoded->Y)));
        return result;
    }
}
