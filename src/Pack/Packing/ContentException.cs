namespace Yorunami.Pack;

public sealed class ContentException(string file, int line, string message) : Exception(message)
{
    /// <summary>A fault that belongs to no single line. It is reported with line 1.</summary>
    public ContentException(string file, string message)
        : this(file, line: 1, message)
    {
    }

    public string File => file;
    public int Line => line;
}
