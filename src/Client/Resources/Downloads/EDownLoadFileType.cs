namespace Yorunami.Client;

/// <summary>The kind of a downloaded file.</summary>
public enum EDownLoadFileType
{
    assetBundle = 1,
    texture,
    sound,
    text,
}
