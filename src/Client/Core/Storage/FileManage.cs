using System.Text;

namespace Yorunami.Client;

/// <summary>
/// Reads, writes and deletes the client's files. A failure is logged and throws no exception. Methods that write or move a file
/// return whether they have succeeded. Only copying a file, hashing it and listing a folder can throw.
/// </summary>
public static partial class FileManage
{
    /// <summary>The absolute path of a file in the resource folder of the profile.</summary>
    public static string PathFormat(string relativePath) => PathFormat(relativePath, DirectoryKind.Resources);

    public static string PathFormat(string relativePath, DirectoryKind pathKind) =>
        $"{Device.ProfileFolder}/{pathKind}/{relativePath}";

    /// <summary>The address of a file that ships with the program.</summary>
    public static string StreamingPathFormat(string relativePath) =>
        $"file://{Resources.BuiltInFolder}/{relativePath}".Replace(" ", "%20");

    public static bool Exists(string path) => File.Exists(path);

    public static bool DirectoryExists(string path) => Directory.Exists(path);

    /// <summary>Writes a whole file. If this fails, the file keeps its old contents.</summary>
    public static bool WriteAllBytes(string filePath, byte[] bytes) => Try("IO error .", () => SafeFile.Write(filePath, bytes));

    /// <summary>
    /// Writes a text that the player couldn't get again. Once it is written, the text even outlasts a power cut.
    /// </summary>
    public static bool KeepString(string filePath, string contents) =>
        Try("IO error .", () => SafeFile.WriteDurably(filePath, contents));

    public static bool WriteString(string filePath, string contents) => WriteAllBytes(filePath, Encoding.UTF8.GetBytes(contents));

    public static bool AppendAllText(string filePath, string str) => Try("IO error .", () =>
    {
        Directory.CreateDirectory(Path.GetDirectoryName(filePath)!);
        File.AppendAllText(filePath, str);
    });

    /// <summary>The text of a file, or an empty text if the file is missing or can't be read.</summary>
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

    public static byte[]? ReadBytes(string filePath) => ReadBytes(filePath, "IO Read error .");

    /// <summary>The picture in an image file, or null if the file can't be read or is empty.</summary>
    public static Texture? ReadTexture2D(string filePath)
    {
        var bytes = ReadBytes(filePath, $"IO Read error .path:{filePath}. message:");
        return bytes is { Length: > 0 } ? Pictures.Decode(bytes) : null;
    }

    public static void CreateDirectoryName(string filePath) =>
        Try("IO error.", () => Directory.CreateDirectory(Path.GetDirectoryName(filePath)!));

    public static string[] GetDirectories(string path) => Directory.GetDirectories(path);

    public static string[] GetFiles(string path) => Directory.GetFiles(path);

    public static FileInfo GetFileInfo(string filePath) => new(filePath);

    /// <summary>
    /// Searches a folder and all folders below it. Adds the files whose names end with <paramref name="fileType"/> to the list.
    /// If <paramref name="isEndsWith"/> is false, this adds all other files instead.
    /// </summary>
    public static void GetFilesInDirectories(string path, List<string> files, string fileType, bool isEndsWith)
    {
        files.AddRange(GetFiles(path)
            .Where(file => file.EndsWith(fileType) == isEndsWith && !file.EndsWith(".DS_Store")));
        foreach (var folder in GetDirectories(path)) GetFilesInDirectories(folder, files, fileType, isEndsWith);
    }

    public static void Copy(string sourceFileName, string destFileName)
    {
        CreateDirectoryName(destFileName);
        File.Copy(sourceFileName, destFileName);
    }

    public static bool Move(string from, string to) => Try("IO error.", () => File.Move(from, to, overwrite: true));

    public static void DeleteFile(string path)
    {
        if (Exists(path)) Try("IO error.", () => File.Delete(path));
    }

    public static void DeleteDirectory(string path)
    {
        if (DirectoryExists(path)) Try("IO error.", () => Directory.Delete(path, recursive: true));
    }

    private static byte[]? ReadBytes(string filePath, string complaint)
    {
        byte[]? bytes = null;
        Try(complaint, () => bytes = File.ReadAllBytes(filePath));
        return bytes;
    }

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
