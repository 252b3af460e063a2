namespace Yorunami.TestHost;

/// <summary>
/// The folders of the build's output. They are found from the test program's own place in <c>artifacts/bin</c>.
/// </summary>
public static class Folders
{
    public static string Artifacts { get; } = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../.."));
    public static string Content { get; } = Path.Combine(Artifacts, "content");
    public static string Shots { get; } = Path.Combine(Artifacts, "shots");
}
