using Raylib_cs;

namespace Yorunami.Engine;

/// <summary>The only window of this process.</summary>
internal static class NativeWindow
{
    private const int SmallestWidth = 284, SmallestHeight = 160;

    private static readonly Vector2 RoomForFrameAndBars = new(40, 100);

    public static Vector2 Size => new(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());

    public static bool IsMinimised => Raylib.IsWindowMinimized();

    public static void Open(WindowOptions options, Vector2 screenSize)
    {
        // The window library crashes if no X server answers. So we first try to open a connection of our own.
        var usesX11 = OperatingSystem.IsLinux();
        var connection = usesX11 ? Xlib.XOpenDisplay(0) : 0;
        if (usesX11 && connection == 0)
            throw new PlatformNotSupportedException("No window can be opened: no display answers (see DISPLAY)");

        // While the window is being opened, the library's warnings tell what else is missing.
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        var sync = options.KeepsFrameRate ? ConfigFlags.VSyncHint : 0;
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | sync);
        var size = options.Size ?? screenSize;
        Raylib.InitWindow((int)size.X, (int)size.Y, options.Title);

        // An X server may end or restart when its last connection is closed. The window has a connection now, so ours isn't the
        // last one.
        if (usesX11) _ = Xlib.XCloseDisplay(connection);
        if (!Raylib.IsWindowReady()) throw new PlatformNotSupportedException("No window can be opened: OpenGL 3.3 is needed");
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(SmallestWidth, SmallestHeight);
        if (options.Size is null) GrowOnLargeMonitor(screenSize * 2);
    }

    public static void Raise()
    {
        if (IsMinimised) Raylib.RestoreWindow();
        Raylib.SetWindowFocused();
    }

    public static unsafe void SetIcon(Sprite icon)
    {
        using var picture = icon.Texture.PixelsToDraw();
        fixed (byte* pixels = picture.Bytes)
        {
            var sheet = new Raylib_cs.Image
            {
                Data = pixels,
                Width = icon.Texture.Width,
                Height = icon.Texture.Height,
                Mipmaps = 1,
                Format = PixelFormat.UncompressedR8G8B8A8,
            };
            var (x, y, width, height) = icon.Region;
            var image = Raylib.ImageFromImage(sheet, new Rectangle(x, y, width, height));
            Raylib.SetWindowIcon(image);
            Raylib.UnloadImage(image);
        }
    }

    public static unsafe Texture ReadPicture()
    {
        int width = (int)Size.X, height = (int)Size.Y;
        var native = Rlgl.ReadScreenPixels(width, height);
        var pixels = new ReadOnlySpan<byte>(native, width * height * 4).ToArray();
        Raylib.MemFree(native);
        return new Texture(width, height, () => pixels);
    }

    private static void GrowOnLargeMonitor(Vector2 size)
    {
        var monitor = Raylib.GetCurrentMonitor();
        var room = new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        if (Vector2.LessThanAny(room, size + RoomForFrameAndBars)) return;
        var corner = Raylib.GetMonitorPosition(monitor) + (room - size) / 2;
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)corner.X, (int)corner.Y);
    }
}
