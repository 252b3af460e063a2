using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using static Yorunami.Engine.Xlib;

namespace Yorunami.Engine;

/// <summary>
/// Reads every press and release of the left button from the window's X connection. The window library only tells whether the
/// button is down at the moment, and so misses the very short clicks of touch pads, pens and remote desktops.
/// </summary>
internal static unsafe class X11Button
{
    private const int LeftButton = 1;

    // The X library calls Overhear on whichever thread is reading the connection.
    private static readonly ConcurrentQueue<(bool IsDown, Vector2 Place)> Changes = new();

    private static delegate* unmanaged<nint, Event*, nint, int> originalDecoder;

    /// <summary>Begins to read the window's clicks. Returns false if it isn't an X window.</summary>
    public static bool Listen()
    {
        if (WindowConnection == 0) return false;
        Changes.Clear();

        // Each call returns the X library's own decoder, which Overhear replaces. It is the same for both types of event.
        originalDecoder = XESetWireToEvent(WindowConnection, ButtonPress, &Overhear);
        XESetWireToEvent(WindowConnection, ButtonRelease, &Overhear);
        return true;
    }

    public static bool TryTake(out (bool IsDown, Vector2 Place) change) => Changes.TryDequeue(out change);

    [UnmanagedCallersOnly]
    private static int Overhear(nint display, Event* decoded, nint wire)
    {
        var result = originalDecoder(display, decoded, wire);
        if (decoded->KeyOrButton == LeftButton)
            Changes.Enqueue((decoded->Type == ButtonPress, new Vector2(decoded->X, decoded->Y)));
        return result;
    }
}
