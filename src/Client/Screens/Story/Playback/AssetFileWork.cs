using System.Text;

namespace Yorunami.Client;

/// <summary>
/// A file that a scenario uses. Pictures and sounds come from the downloaded bundles, if these have them. All other files are
/// built in.
/// </summary>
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

    private bool TryLoad(string name)
    {
        switch (fileType)
        {
            case NovelFileType.Text:
                text = ReadText(name);
                return text is not null;

            // All built-in files that aren't pictures or sounds are texts.
            case NovelFileType.Bytes:
                var content = ReadText(name);
                bytes = content is null ? null : Encoding.UTF8.GetBytes(content);
                return bytes is not null;

            case NovelFileType.Table:
                var table = ReadText(name);
                csv = table is null ? null : new StringGrid(name, table, IsTabSeparated);
                return csv is not null;

            case NovelFileType.Texture:
                texture = ResoucesManage.LoadNovraTexture2D(name) ?? Resources.BuiltIn<Texture>(name);
                return texture is not null;

            case NovelFileType.Sound:
                LoadSound(name);

                // A scene can go on without a sound that is missing.
                return true;

            default:
                asset = AnyBuiltIn(name);
                return asset is not null;
        }
    }

    private void LoadSound(string name)
    {
        sound?.Release();
        sound = ResoucesManage.LoadNovraSound(name) ?? Resources.BuiltIn<AudioClip>(name);
        if (sound is null) EngineLog.Error(ErrorPrefix + name);
    }

    private static string? ReadText(string name)
    {
        // Only the text is needed. It can still be read when the asset is released.
        var source = Resources.BuiltIn<TextAsset>(name);
        source?.Release();
        return source?.Text;
    }

    private static Asset? AnyBuiltIn(string name) =>
        Resources.BuiltIn<Template>(name)
        ?? Resources.BuiltIn<Sprite>(name)
        ?? Resources.BuiltIn<Texture>(name)
        ?? Resources.BuiltIn<AudioClip>(name)
        ?? (Asset?)Resources.BuiltIn<TextAsset>(name);
}
