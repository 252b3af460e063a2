using System.Xml.Linq;

namespace Yorunami.Engine;

/// <summary>
/// A tree of objects as data; the README of the content teaches the format. It is worked out once, at the first copy.
/// What is wrong in it is logged with file and line and left out, and the rest is still built.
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

    /// <summary>Gives the text of a language key, or none for an unknown key. Without it, keys stand for themselves.</summary>
    public static Func<string, string?>? Language
    {
        get => Host.Service<TemplateVocabulary>().Language;
        set => Host.Service<TemplateVocabulary>().Language = value;
    }

    internal string File { get; }
    internal XElement Root { get; }

    private Blueprint Blueprint
    {
        get
        {
            while (Advance()) { }
            return blueprint!;
        }
    }

    public static Template Read(AssetSource source) => new(source.Path + Extension, source.Text);

    /// <summary>Works the template out now, so that its first copy costs no more than the next.</summary>
    public void Prepare() => _ = Blueprint;

    /// <summary>Works the template out a little in each of the coming frames. An earlier copy does the rest at once.</summary>
    public void PrepareGradually() => Host.Service<TemplatesAhead>().Add(this);

    /// <summary>Builds the objects below the parent, or as a root. All values are in place before the first hook runs.</summary>
    public SceneObject Copy(SceneObject? parent = null) => Blueprint.Build(Name + "(Clone)", parent).Wake();

    /// <summary>Builds a scene: the children of the template's root become root objects.</summary>
    public void CopyAsScene()
    {
        var holder = Copy();
        foreach (var child in holder.Children) child.SetParent(null);
        holder.Destroy();
    }

    /// <summary>Fills a copy without running any hook, and returns all that is wrong, each as "file(line): what".</summary>
    public IReadOnlyCollection<string> Check()
    {
        Blueprint.Build(Name, null).Destroy();
        return Blueprint.Faults.All;
    }

    /// <inheritdoc cref="Blueprint.Advance"/>
    internal bool Advance() => (blueprint ??= new Blueprint(this)).Advance();
}
