using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Yorunami.Client;

/// <summary>An XML file with a copy beside it. If the file is lost or damaged, it is restored from the copy.</summary>
internal sealed class CacheFile(string path)
{
    private readonly string copyPath = path + ".bak";
    private bool isCopyIntact;

    public string Path => path;

    public string[] Both => [path, copyPath];

    /// <summary>The content, or null if neither the file nor its copy can be read.</summary>
    public XElement? Load()
    {
        if (Host.Service<Unwritten>().ContentOf(this) is { } newer) return newer;
        if (Parse(path) is { } root)
        {
            EnsureIntactCopy();
            return root;
        }

        var restored = Parse(copyPath);
        if (restored is not null)
        {
            Log.Err($"{path} is damaged; restored from its copy");
            Save(restored);
        }
        else if (FileManage.Exists(path))
        {
            Log.Err($"{path} is damaged");
            FileManage.Move(path, path + ".damaged");
        }

        return restored;
    }

    /// <summary>
    /// If the disk is full, the content is kept in memory. It is then written with the next change, or at the end of the
    /// game.
    /// </summary>
    public void Save(XElement root)
    {
        // The player's texts may contain control characters and line breaks. They have to be the same when the file is read.
        var text = new StringBuilder();
        var layout = new XmlWriterSettings
        {
            OmitXmlDeclaration = true,
            CheckCharacters = false,
            NewLineHandling = NewLineHandling.Entitize,
        };
        using (var writer = XmlWriter.Create(text, layout))
            root.Save(writer);

        // KeepString makes sure that the text outlasts a power cut. The copy doesn't need that.
        var isWritten = FileManage.KeepString(path, text.ToString());
        Host.Service<Unwritten>().Note(this, isWritten ? null : root);
        if (isWritten) FileManage.WriteString(copyPath, text.ToString());
    }

    /// <summary>Renames the file, so that it isn't loaded any more but can still be restored by hand.</summary>
    public void SetAside()
    {
        // The copy is deleted below. Before that, Load restores the file from it if the file is lost or damaged.
        if (Load() is null) return;

        // The copy goes first. If the program ended while only the copy is left, the next start would restore the file from it.
        FileManage.DeleteFile(copyPath);
        FileManage.Move(path, NextOldPath);
        Host.Service<Unwritten>().Note(this, root: null);
    }

    /// <summary>
    /// Renames the file, so that its content isn't lost when other content is saved. Call this right before saving. If the
    /// program ends between the two calls, the next start restores the file from its copy.
    /// </summary>
    public void KeepOld() => FileManage.Move(path, NextOldPath);

    private string NextOldPath => Enumerable.Range(1, int.MaxValue).Select(OldPath).First(old => !FileManage.Exists(old));

    private string OldPath(int number) => System.IO.Path.ChangeExtension(path, $".old-{number}.xml");

    private void EnsureIntactCopy()
    {
        if (!isCopyIntact && Parse(copyPath) is null && FileManage.ReadBytes(path) is { } bytes)
            FileManage.WriteAllBytes(copyPath, bytes);
        isCopyIntact = true;
    }

    private static XElement? Parse(string file)
    {
        if (!FileManage.Exists(file) || FileManage.ReadBytes(file) is not { } bytes) return null;
        try
        {
            // If this read the file as text, invalid bytes wouldn't be noticed.
            using var reader = XmlReader.Create(new MemoryStream(bytes), new XmlReaderSettings { CheckCharacters = false });
            return XElement.Load(reader);
        }
        catch (XmlException)
        {
            return null;
        }
    }

    // Keeps content that couldn't be written yet, also when the game restarts. It has room for only one file, because the
    // player's account is the only thing that is stored in a CacheFile.
    private sealed class Unwritten : HostService
    {
        private CacheFile? file;
        private XElement? content;

        public XElement? ContentOf(CacheFile asked) => file?.Path == asked.Path ? content : null;

        public void Note(CacheFile target, XElement? root)
        {
            file = target;
            content = root;
        }

        public override void Dispose()
        {
            if (content is not null) file!.Save(content);
        }
    }
}
