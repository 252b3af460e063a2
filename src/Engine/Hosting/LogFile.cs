using System.Text;

namespace Yorunami.Engine;

/// <summary>
/// A log on disk that never takes more than two files. When the log is full, it replaces the old log, and a new log begins.
/// </summary>
internal sealed class LogFile(string path, int mostBytes = 1 << 20) : IDisposable
{
    private readonly Lock fileLock = new();
    private FileStream? file;
    private bool hasEnded, hasFailed;

    public void Add(DateTime time, LogEntry entry)
    {
        var line = Encoding.UTF8.GetBytes($"{time:yyyy-MM-dd HH:mm:ss.fff} {entry.PlainText}\n");
        lock (fileLock)
        {
            try
            {
                if (!hasEnded) Append(line.AsSpan(0, Math.Min(line.Length, mostBytes)));
                hasFailed = false;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // The next entry tries again, since a full disk may have room by then.
                file?.Dispose();
                file = null;
                if (hasFailed) return;

                hasFailed = true;
                new LogEntry(LogLevel.Warning, $"The log {path} cannot be written: {error.Message}").WriteToConsole();
            }
        }
    }

    public void Dispose()
    {
        lock (fileLock)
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

    // Unbuffered, so that the last lines before a crash are in the file.
    private FileStream Open()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        return new FileStream(path, FileMode.Append, FileAccess.Write, FileShare.ReadWrite, bufferSize: 0);
    }
}
