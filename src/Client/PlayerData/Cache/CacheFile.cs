using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Yorunami.Client;

/// <summary>An XML file with a twin beside it, from which it is restored when it has been damaged.</summary>
internal sealed class CacheFile(string path)
{
    private readonly string twinPath = path + ".bak";

    public string Path => path;

    /// <summary>None when there is no file, or when neither it nor its twin can be read.</summary>
    public XElement? Load()
    {
        if (!FileManage.Exists(path))
            return null;
        if (Parse(path) is { } root)
            return root;

        var restored = Parse(twinPath);
        Log.Err($"{path} is damaged{(restored is null ? "" : "; restored from its copy")}");
        if (restored is not null)
            Save(restored);
        else if (FileManage.ReadBytes(path) is { } remains && FileManage.WriteAllBytes(path + ".damaged", remains))
            FileManage.DeleteFile(path);
        return restored;
    }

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
        if (FileManage.WriteString(path, text.ToString()))
            FileManage.WriteString(twinPath, text.ToString());
    }

    public void Delete()
    {
        FileManage.DeleteFile(path);
        FileManage.DeleteFile(twinPath);
        FileManage.DeleteFile(path + ".damaged");
    }

    private static XElement? Parse(string file)
    {
        try
        {
            var rules = new XmlReaderSettings { CheckCharacters = false };
            using var reader = XmlReader.Create(new StringReader(FileManage.ReadString(file)), rules);
            return XElement.Load(reader);
        }
        catch (XmlException)
        {
            return null;
        }
    }
}
