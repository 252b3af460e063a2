namespace Yorunami.TestHost;

/// <summary>Where the build leaves things, seen from a test program in <c>artifacts/bin</c>.</summary>
public static class Folders
{
    public static string Artifacts { get; } = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../.."));
    public static string Content { get; } = Path.Combine(Artifacts, "content");
    public static string Shots { get; } = Path.Combine(Artifacts, "shots");
}
