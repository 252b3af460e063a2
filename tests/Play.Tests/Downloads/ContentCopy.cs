/*
 * Copies all the packed content into a temporary folder and starts a server on the copy, so the
 * shared content stays untouched. Publish then changes a bundle together with its manifest row,
 * and disposal stops the server and deletes the folder.
 */
using System.IO.Compression;

namespace Yorunami.Play.Tests;

/// <summary>A server with a copy of the packed content, which a journey may change.</summary>
internal sealed class ContentCopy : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("content-").FullName;

    public ContentCopy()
    {
        foreach (var file in Directory.GetFiles(TestServer.PackedContent, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(folder, Path.GetRelativePath(TestServer.PackedContent, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        Server = new TestServer(folder);
    }

    public TestServer Server { get; }

    public string FileOf(string key) => Path.Combine(folder, ResourcePaths.ServerFolder, ResourcePaths.BundleFile(key));

    /// <summary>Adds a text to a bundle and announces that as the packer would.</summary>
    public void Publish(string key, string textName)
    {
        // The archive has to be closed before its length is read below, since the new entry is
        // written to the disk only then.
        using (var bundle = ZipFile.Open(FileOf(key), ZipArchiveMode.Update)) bundle.CreateEntry(textName + TextAsset.Extension);

        var manifest = Path.Combine(folder, ResourcePaths.ServerFolder, "AssetBundle", ResourcePaths.Manifest);
        var rows = File.ReadAllLines(manifest).Select(line => line.Split(',')).ToList();
        // The key stands in the second column, the size in the third and the text names in the
        // last. An unknown key throws.
        var row = rows.Single(cells => cells[1] == key);
        row[2] = $"{new FileInfo(FileOf(key)).Length}";
        row[^1] = textName;
        File.WriteAllText(manifest, string.Join('\n', rows.Select(cells => string.Join(',', cells))));
    }

    public void Dispose()
    {
        // The server goes first, as it still serves files from the folder.
        Server.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
