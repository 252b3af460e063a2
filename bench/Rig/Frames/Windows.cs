using Raylib_cs;

namespace Yorunami.Bench;

/// <summary>Windows of the reference size that draw as fast as they can.</summary>
public static class Windows
{
    public static WindowOptions Options { get; } =
        new("Bench") { Size = Screen.ReferenceSize, HasSound = false, KeepsFrameRate = false };

    public static WindowHost OpenHost(string? profileFolder = null) =>
        new(new HostOptions { ProfileFolder = profileFolder ?? ProfileFolder("gallery") }, Options);

    public static string ProfileFolder(string name) => Path.GetFullPath($"../../../bench-data/{name}", AppContext.BaseDirectory);

    public static void OpenBare()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.InitWindow((int)Screen.ReferenceSize.X, (int)Screen.ReferenceSize.Y, "Bench");
    }

    public static void BareFrame()
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        Raylib.EndDrawing();
    }
}
