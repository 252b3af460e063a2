using System.Text;

namespace Yorunami.Engine;

/// <summary>A log on disk that can't grow: a full file becomes the older of two, and the one before is dropped.</summary>
internal sealed class LogFile(string path, int mostBytes = 1 << 20) : IDisposable
{
    private readonly Lock turn = new();
    private FileStream? file;
    private bool hasEnded, hasFailed;

    public void Add(DateTime time, LogEntry entry)
    {
        var line = Encoding.UTF8.GetBytes($"{time:yyyy-MM-dd HH:mm:ss.fff} {entry.PlainText}\n");
        lock (turn)
        {
            try
            {
                if (!hasEnded) Append(line.AsSpan(0, Math.Min(line.Length, mostBytes)));
                hasFailed = false;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // A disk that is full now has room again later.
                file?.Dispose();
                file = null;
                if (!hasFailed) new LogEntry(LogLevel.Warning, $"The log {path} cannot be written: {error.Message}").WriteToConsole();
                hasFailed = true;
            }
        }
    }

    public void Dispose()
    {
        lock (turn)
        {
            file?.Dispose();
            hasEnded = true;
        }
    }

    private void Append(ReadOnlySpan<byte> line)
    {
        file ??= Open();
        if (file.Position + line.Length > mostBytes)
        {
            file.Dispose();
            File.Move(path, Path.ChangeExtension(path, ".old.log"), overwrite: true);
            file = Open();
        }
        file.Write(line);
    }

    // Unbuffered, since the last lines before a crash are the ones that are wanted.
    private FileStream Open()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        return new FileStream(path, FileMode.Append, FileAccess.Write, FileShare.ReadWrite, bufferSize: 0);
    }
}
