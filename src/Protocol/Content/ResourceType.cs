namespace Yorunami.Protocol;

/// <summary>The kind of a downloaded resource. Its name begins the resource's path and its bundle's key.</summary>
public enum ResourceType
{
    CONTENTS,
    MasterCsvs,
    Units,
    Effects,
    UnitAnimations,
    Game,
    Maps,
    Sound,
    NovraTexture,
    NovraSound,
    NovraVoice,
    Video,
    MusicList,
}
