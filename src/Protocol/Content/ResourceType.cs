namespace Yorunami.Protocol;

/// <summary>The kind of a resource. Its name is the first segment of every resource path and bundle key.</summary>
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
