using System.Security.Cryptography;
using System.Text;
using Yorunami.Protocol;

namespace Yorunami.Client;

/// <summary>The client's one door to its files. A failure is a log line, never an exception.</summary>
public static class FileManage
{
    /// <summary>The absolute path of a file under the resource root.</summary>
    public static string PathFormat(string relativePath) => $"{Device.DataFolder}/Resources/{relativePath}";

    public static bool Exists(string path) => File.Exists(path);

    public static bool DirectoryExists(string path) => Directory.Exists(path);

    /// <summary>The file has its old content or the new, never a part of it.</summary>
    public static bool WriteAllBytes(string filePath, byte[] bytes) => Try("IO error .", () => SafeFile.Write(filePath, bytes));

    public static bool WriteString(string filePath, string contents) => WriteAllBytes(filePath, Encoding.UTF8.GetBytes(contents));

    public static bool AppendAllText(string filePath, string str) => Try("IO error .", () =>
    {
        Directory.CreateDirectory(Path.GetDirectoryName(filePath)!);
        File.AppendAllText(filePath, str);
    });

    /// <summary>The empty text when the file is missing or unreadable.</summary>
    public static string ReadString(string filePath)
    {
        var text = "";
        if (Exists(filePath)) Try("IO Read error .", () => text = File.ReadAllText(filePath));
        return text;
    }

    public static List<string> ReadLines(string filePath)
    {
        var lines = new List<string>();
        Try("IO Read error .", () => lines.AddRange(File.ReadLines(filePath)));
        return lines;
    }

    public static byte[]? ReadBytes(string filePath)
    {
        byte[]? bytes = null;
        Try("IO Read error .", () => bytes = File.ReadAllBytes(filePath));
        return bytes;
    }

    /// <summary>The picture in an image file, at its own size.</summary>
    public static Texture? ReadTexture2D(string filePath) =>
        ReadBytes(filePath) is { Length: > 0 } bytes ? Pictures.Decode(bytes) : null;

    public static string GetFileHash(byte[] data) => Convert.ToHexStringLower(SHA1.HashData(data));

    /// <summary>Collects the tree's files that have the ending, or with <paramref name="isEndsWith"/> false all others.</summary>
    public static void GetFilesInDirectories(string path, List<string> files, string fileType, bool isEndsWith)
    {
        files.AddRange(Directory.GetFiles(path)
            .Where(file => file.EndsWith(fileType) == isEndsWith && !file.EndsWith(".DS_Store")));
        foreach (var folder in Directory.GetDirectories(path)) GetFilesInDirectories(folder, files, fileType, isEndsWith);
    }

    /// <summary>Renames a file in one step, over whatever had the name.</summary>
    public static bool Move(string from, string to) => Try("IO error.", () => File.Move(from, to, overwrite: true));

    public static void DeleteFile(string path)
    {
        if (Exists(path)) Try("IO error.", () => File.Delete(path));
    }

    public static void DeleteDirectory(string path)
    {
        if (DirectoryExists(path)) Try("IO error.", () => Directory.Delete(path, recursive: true));
    }

    public static byte[] DecryptionToBytes(byte[] data, string password) => Scrambler.Unscramble(data, password);

    private static bool Try(string complaint, Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            EngineLog.Warning(complaint + error.Message);
            return false;
        }
    }
}
