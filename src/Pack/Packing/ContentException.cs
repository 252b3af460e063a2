namespace Yorunami.Pack;

/// <summary>Thrown for a fault in a source, with the file and the line of the fault.</summary>
public sealed class ContentException(string file, int line, string message) : Exception(message)
{
    public string File => file;
    public int Line => line;
}
