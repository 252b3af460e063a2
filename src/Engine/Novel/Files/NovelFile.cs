namespace Yorunami.Engine;

/// <summary>One file of a scenario and what was loaded from it. Where it comes from is the game's to say.</summary>
public abstract class NovelFile(string path, NovelFileType type)
{
    public string loadingPath { get; protected set; } = path;
    public NovelFileType fileType => type;

    /// <summary>The path without its extension.</summary>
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

    /// <summary>What was loaded has since gone with its bundle.</summary>
    internal bool IsStale => texture is { IsGone: true } || sound is { IsGone: true };

    public abstract void LoadResource(string loadPath);

    public void Unload()
    {
        texture?.Release();
        sound?.Release();
        (text, bytes, texture, sound, csv, asset) = (null, null, null, null, null, null);
    }
}
