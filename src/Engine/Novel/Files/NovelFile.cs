namespace Yorunami.Engine;

/// <summary>A file that scenarios use, with what was loaded from it. The game decides where it is loaded from.</summary>
public abstract class NovelFile(string path, NovelFileType type)
{
    public string loadingPath { get; protected set; } = path;
    public NovelFileType fileType => type;

    public string Name { get; } = Path.ChangeExtension(path, null);

    public bool IsTabSeparated { get; } = Path.GetExtension(path) == ".tsv";

    public string? text { get; protected set; }
    public byte[]? bytes { get; protected set; }
    public Texture? texture { get; protected set; }
    public AudioClip? sound { get; protected set; }
    public StringGrid? csv { get; protected set; }
    public Asset? asset { get; protected set; }

    public bool isLoadError { get; protected set; }
    public string loadErrorMsg { get; protected set; } = "";

    /// <summary>Whether the loaded picture or sound has been released since, together with its bundle.</summary>
    internal bool IsStale => texture is { IsGone: true } || sound is { IsGone: true };

    public abstract void LoadResource(string loadPath);

    public void Unload()
    {
        texture?.Release();
        sound?.Release();
        text = null;
        bytes = null;
        texture = null;
        sound = null;
        csv = null;
        asset = null;
    }
}
