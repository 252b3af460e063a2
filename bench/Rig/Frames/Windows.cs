using Raylib_cs;

namespace Yorunami.Bench;

/// <summary>Opens windows of the reference size that draw as fast as they can.</summary>
public static class Windows
{
    public static WindowOptions Options { get; } =
        new("Bench") { Size = Screen.ReferenceSize, HasSound = false, KeepsFrameRate = false };

    public static RealTimeHost OpenHost(string? profileFolder = null) =>
        new(new HostOptions { ProfileFolder = profileFolder ?? ProfileFolder("gallery") }, Options);

    public static string ProfileFolder(string name) => Path.GetFullPath($"../../../bench-data/{name}", AppContext.BaseDirectory);

    /// <summary>Opens a window by bare library calls, as a baseline.</summary>
    public static void OpenBare()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.InitWindow((int)Screen.ReferenceSize.X, (int)Screen.ReferenceSize.Y, "Bench");
    }

    /// <summary>Shows a frame in the bare window that only clears it.</summary>
    public static void BareFrame()
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        Raylib.EndDrawing();
    }
}
