using System.Runtime.InteropServices;
using Raylib_cs;

namespace Yorunami.Engine;

/// <summary>The process's one window.</summary>
internal static class NativeWindow
{
    private const int SmallestWidth = 284, SmallestHeight = 160;
    private static readonly Vector2 RoomForFrame = new(40, 100);

    public static Vector2 Size => new(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());

    public static void Open(WindowOptions options, Vector2 screenSize)
    {
        // The library crashes where no display answers, so we ask first, and let it say what else it lacks.
        var display = OperatingSystem.IsLinux() ? XOpenDisplay(0) : (nint?)null;
        if (display == 0) throw new PlatformNotSupportedException("No window can be opened: no display answers (see DISPLAY)");
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        var sync = options.KeepsFrameRate ? ConfigFlags.VSyncHint : 0;
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | sync);
        var size = options.Size ?? screenSize;
        Raylib.InitWindow((int)size.X, (int)size.Y, options.Title);
        if (display is { } asked) _ = XCloseDisplay(asked);
        if (!Raylib.IsWindowReady()) throw new PlatformNotSupportedException("No window can be opened: OpenGL 3.3 is needed");
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(SmallestWidth, SmallestHeight);
        if (options.Size is null) GrowOnLargeMonitor(screenSize * 2);
        if (options.IconPng is { } icon) SetIcon(icon);
    }

    public static unsafe Texture ReadPicture()
    {
        var (width, height) = ((int)Size.X, (int)Size.Y);
        var native = Rlgl.ReadScreenPixels(width, height);
        var pixels = new ReadOnlySpan<byte>(native, width * height * 4).ToArray();
        Raylib.MemFree(native);
        return new Texture(width, height, () => pixels);
    }

    private static void GrowOnLargeMonitor(Vector2 size)
    {
        var monitor = Raylib.GetCurrentMonitor();
        var room = new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        if (Vector2.LessThanAny(room, size + RoomForFrame)) return;
        var corner = Raylib.GetMonitorPosition(monitor) + (room - size) / 2;
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)corner.X, (int)corner.Y);
    }

    private static void SetIcon(byte[] png)
    {
        var image = Raylib.LoadImageFromMemory(".png", png);
        Raylib.SetWindowIcon(image);
        Raylib.UnloadImage(image);
    }

    [DllImport("libX11.so.6")]
    private static extern nint XOpenDisplay(nint name);

    [DllImport("libX11.so.6")]
    private static extern int XCloseDisplay(nint display);
}
