namespace Yorunami.Protocol;

/// <summary>The kind of a resource that is downloaded. Its name is the first segment of the resource's path and of its bundle's key.</summary>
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
