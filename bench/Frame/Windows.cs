/*
 * Offers two kinds of window: OpenHost starts the program's own host, while OpenBare and BareFrame
 * call Raylib directly, and OpenBare has to run before the first BareFrame.
 */
using Raylib_cs;

namespace Yorunami.Bench;

/// <summary>Windows of 1136 × 640 that draw as fast as they can.</summary>
public static class Windows
{
    private const int Width = 1136, Height = 640;

    public static WindowOptions Options { get; } =
        new("Bench") { Size = new Vector2(Width, Height), HasSound = false, KeepsFrameRate = false };

    public static WindowHost OpenHost(string? dataFolder = null) =>
        new(new HostOptions { DataFolder = dataFolder ?? DataFolder("gallery") }, Options);

    /// <summary>
    /// Resolved from the program's folder, not the current directory: from /b/bin/Release/net/,
    /// "gallery" gives /b/bench-data/gallery.
    /// </summary>
    public static string DataFolder(string name) => Path.GetFullPath($"../../../bench-data/{name}", AppContext.BaseDirectory);

    public static void OpenBare()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.InitWindow(Width, Height, "Bench");
    }

    public static void BareFrame()
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        Raylib.EndDrawing();
    }
}
