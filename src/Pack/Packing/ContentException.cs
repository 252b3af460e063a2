namespace Yorunami.Pack;

/// <summary>A fault in a source, with its place.</summary>
public sealed class ContentException(string file, int line, string message) : Exception(message)
{
    public string File => file;
    public int Line => line;
}
