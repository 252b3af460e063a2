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
        if (OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY")))
            throw new PlatformNotSupportedException("No window can be opened: DISPLAY is not set");
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | (options.KeepsFrameRate ? ConfigFlags.VSyncHint : 0));
        var size = options.Size ?? screenSize;
        Raylib.InitWindow((int)size.X, (int)size.Y, options.Title);
        if (!Raylib.IsWindowReady()) throw new PlatformNotSupportedException("No window can be opened: OpenGL 3.3 is needed");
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
}
