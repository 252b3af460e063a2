using System.Xml.Linq;

namespace Yorunami.Engine;

/// <summary>
/// A tree of objects as an XML file, of which any number of copies can be made. The README of the templates teaches the format.
/// Each fault in a template is logged with file and line, and the rest of the template is built all the same.
/// </summary>
public sealed class Template : Asset, IAssetKind<Template>
{
    private Blueprint? blueprint;

    public Template(string file, string xml)
    {
        File = file;
        Name = Path.GetFileNameWithoutExtension(file);
        Root = XElement.Parse(xml, LoadOptions.SetLineInfo);
    }

    public static string Extension => ".xml";

    /// <summary>
    /// Returns the text of a language key, or null for an unknown key. While this property is null, templates show the keys
    /// themselves.
    /// </summary>
    public static Func<string, string?>? Language
    {
        get => Host.Service<TemplateVocabulary>().Language;
        set => Host.Service<TemplateVocabulary>().Language = value;
    }

    internal string File { get; }
    internal XElement Root { get; }

    public static Template Read(AssetSource source) => new(source.Path + Extension, source.Text);

    /// <summary>Reads the template now. Otherwise its first copy does that, and takes longer than the others.</summary>
    public void Prepare() => ReadToEnd();

    /// <summary>
    /// Reads the template bit by bit in the coming frames. A copy that is made before then reads the rest at once.
    /// </summary>
    public void PrepareGradually() => Host.Service<TemplatesAhead>().Add(this);

    /// <summary>
    /// Makes a copy below a parent, or as a root. All its values are set before the first OnCreated of its components runs. Its
    /// name ends with "(Clone)", and those who look for the copy by its path rely on this.
    /// </summary>
    public SceneObject Copy(SceneObject? parent = null) => ReadToEnd().Build(Name + "(Clone)", parent).Wake();

    /// <summary>Makes a copy as a scene: the children of the template's root become root objects.</summary>
    public void CopyAsScene()
    {
        var holder = Copy();

        // Children is an immutable list. So it stays complete while the children leave.
        foreach (var child in holder.Children) child.SetParent(parent: null);
        holder.Destroy();
    }

    /// <summary>
    /// Returns all faults of the template, each as "file(line): what". For that it makes a copy, whose hooks, such as
    /// OnCreated, never run.
    /// </summary>
    public IReadOnlyCollection<string> Check()
    {
        var finished = ReadToEnd();
        finished.Build(Name, parent: null).Destroy();
        return finished.Faults.All;
    }

    internal bool Advance() => (blueprint ??= new Blueprint(this)).Advance();

    private Blueprint ReadToEnd()
    {
        while (Advance()) { }
        return blueprint!;
    }
}
