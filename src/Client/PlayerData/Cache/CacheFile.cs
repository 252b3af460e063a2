using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Yorunami.Client;

/// <summary>An XML file with a twin beside it, from which it is restored when it has been lost or damaged.</summary>
internal sealed class CacheFile(string path)
{
    private readonly string twinPath = path + ".bak";
    private bool isTwinSound;

    public string Path => path;

    public string[] Both => [path, twinPath];

    /// <summary>None when there is no file, or when neither it nor its twin can be read.</summary>
    public XElement? Load()
    {
        if (Host.Service<Unwritten>().ContentOf(this) is { } newer) return newer;
        if (Parse(path) is { } root)
        {
            RenewTwin();
            return root;
        }

        var restored = Parse(twinPath);
        if (restored is null && !FileManage.Exists(path)) return null;
        Log.Err($"{path} is damaged{(restored is null ? "" : "; restored from its copy")}");
        if (restored is not null)
            Save(restored);
        else
            FileManage.Move(path, path + ".damaged");
        return restored;
    }

    /// <summary>What the disk doesn't take waits for the next time, or for the end of the game.</summary>
    public void Save(XElement root)
    {
        var text = new StringBuilder();
        var layout = new XmlWriterSettings
        {
            OmitXmlDeclaration = true,
            CheckCharacters = false,
            NewLineHandling = NewLineHandling.Entitize,
        };
        using (var writer = XmlWriter.Create(text, layout))
            root.Save(writer);
        var isKept = FileManage.KeepString(path, text.ToString());
        Host.Service<Unwritten>().Note(this, isKept ? null : root);
        if (isKept) FileManage.WriteString(twinPath, text.ToString());
    }

    /// <summary>Keeps the content under a name of its own, and leaves the place free.</summary>
    public void SetAside()
    {
        if (Load() is null) return;

        // The twin first: left alone by a kill, it would bring the file back.
        FileManage.DeleteFile(twinPath);
        FileManage.Move(path, NextOldPath);
        Host.Service<Unwritten>().Note(this, null);
    }

    /// <summary>Keeps the content as it is under a name of its own, too. That takes no room; until the next write the twin has it.</summary>
    public void KeepOld() => FileManage.Move(path, NextOldPath);

    private string NextOldPath => Enumerable.Range(1, int.MaxValue).Select(OldPath).First(old => !FileManage.Exists(old));

    private string OldPath(int number) => System.IO.Path.ChangeExtension(path, $".old-{number}.xml");

    // Whatever has befallen it since the last run, it must be there when it is needed.
    private void RenewTwin()
    {
        if (!isTwinSound && Parse(twinPath) is null && FileManage.ReadBytes(path) is { } bytes)
            FileManage.WriteAllBytes(twinPath, bytes);
        isTwinSound = true;
    }

    private static XElement? Parse(string file)
    {
        if (!FileManage.Exists(file) || FileManage.ReadBytes(file) is not { } bytes) return null;
        try
        {
            // From the bytes: a text would hide those that are no characters.
            using var reader = XmlReader.Create(new MemoryStream(bytes), new XmlReaderSettings { CheckCharacters = false });
            return XElement.Load(reader);
        }
        catch (XmlException)
        {
            return null;
        }
    }

    // Outlasts a soft restart.
    private sealed class Unwritten : HostService
    {
        private CacheFile? file;
        private XElement? content;

        public XElement? ContentOf(CacheFile asked) => file?.Path == asked.Path ? content : null;

        public void Note(CacheFile refused, XElement? root) => (file, content) = (refused, root);

        public override void Dispose()
        {
            if (content is not null) file!.Save(content);
        }
    }
}
