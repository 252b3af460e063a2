/*
 * Finds a window by its title with xdotool, then writes the state into its WM_STATE property
 * through Xlib.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Yorunami.Engine.Tests;

/// <summary>
/// Marks windows as minimised or restored, in place of a desktop's window manager, which the virtual screen doesn't have.
/// </summary>
internal static class WindowManager
{
    private const string Library = "libX11.so.6";
    private const int Normal = 1, Iconic = 3, Bits = 32, Replace = 0;

    public static void Minimise(string title) => SetState(title, Iconic);

    public static void Restore(string title) => SetState(title, Normal);

    private static void SetState(string title, int state)
    {
        var command = new ProcessStartInfo("xdotool", ["search", "--name", title]) { RedirectStandardOutput = true };
        using var search = Process.Start(command)!;
        // Expects exactly one window of that title. No match or several lines of output make Parse
        // throw.
        var window = nint.Parse(search.StandardOutput.ReadToEnd());
        var display = Xlib.XOpenDisplay(0);
        var kind = XInternAtom(display, "WM_STATE", false);
        // Format 32 means C longs in Xlib, which are 64 bits wide on 64-bit Linux, hence nint. The
        // second value is the icon window, here none.
        _ = XChangeProperty(display, window, kind, kind, Bits, Replace, [state, 0], 2);
        // Closing the connection also sends the requests that are still buffered.
        _ = Xlib.XCloseDisplay(display);
    }

    [DllImport(Library)]
    private static extern nint XInternAtom(nint display, string name, bool onlyIfExists);

    [DllImport(Library)]
    private static extern int XChangeProperty(
        nint display, nint window, nint property, nint type, int format, int mode, nint[] data, int count);
}
