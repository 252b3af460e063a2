namespace Yorunami.Pack;

public sealed class ContentException(string file, int line, string message) : Exception(message)
{
    public string File => file;
    public int Line => line;
}
