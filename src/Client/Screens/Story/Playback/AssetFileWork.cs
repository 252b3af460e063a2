using System.Text;

namespace Yorunami.Client;

/// <summary>Loads a scenario's file: pictures and sounds from the downloaded story bundles first, all else built in.</summary>
public sealed class AssetFileWork(string path, NovelFileType type) : NovelFile(path, type)
{
    private const string ErrorPrefix = "加载错误:";

    public override void LoadResource(string loadPath)
    {
        loadingPath = loadPath;
        if (!TryLoad(Path.ChangeExtension(loadPath, null))) SetLoadError("LoadResource Error");
    }

    public void SetLoadError(string error)
    {
        loadErrorMsg = $"{error} : load from {loadingPath}";
        EngineLog.Error(ErrorPrefix + loadErrorMsg);
        isLoadError = true;
    }

    private bool TryLoad(string name) => fileType switch
    {
        NovelFileType.Text => (text = ReadText(name)) is not null,
        NovelFileType.Bytes => (bytes = ReadText(name) is { } read ? Encoding.UTF8.GetBytes(read) : null) is not null,
        NovelFileType.Table =>
            (csv = ReadText(name) is { } table ? new StringGrid(name, table, IsTabSeparated) : null) is not null,
        NovelFileType.Texture =>
            (texture = ResoucesManage.LoadNovraTexture2D(name) ?? Resources.BuiltIn<Texture>(name)) is not null,
        NovelFileType.Sound => LoadSound(name),
        _ => (asset = AnyBuiltIn(name)) is not null,
    };

    // A scene plays on without a sound that is missing.
    private bool LoadSound(string name)
    {
        sound?.Release();
        sound = ResoucesManage.LoadNovraSound(name) ?? Resources.BuiltIn<AudioClip>(name);
        if (sound is null) EngineLog.Error(ErrorPrefix + name);
        return true;
    }

    private static string? ReadText(string name)
    {
        var source = Resources.BuiltIn<TextAsset>(name);
        source?.Release();
        return source?.Text;
    }

    private static Asset? AnyBuiltIn(string name) => Resources.BuiltIn<Template>(name) ?? Resources.BuiltIn<Sprite>(name)
        ?? Resources.BuiltIn<Texture>(name) ?? Resources.BuiltIn<AudioClip>(name) ?? (Asset?)Resources.BuiltIn<TextAsset>(name);
}
