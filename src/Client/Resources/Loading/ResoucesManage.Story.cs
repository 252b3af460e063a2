namespace Yorunami.Client;

// Story scenes name their pictures and sounds by paths of their own.
public static partial class ResoucesManage
{
    private const string StoryTextures = StoryFiles.Folder + "Texture", StorySounds = StoryFiles.Folder + "Sound";

    public static Texture? LoadNovraTexture2D(string path)
    {
        var texture = path.Replace(StoryTextures, nameof(ResourceType.NovraTexture));
        var key = KindOf(texture) switch
        {
            "BG" or "Event" => texture,
            "Character" => ResourcePaths.FolderOf(texture),
            _ => "",
        };

        // As a sprite, a drawing that is painted at the window's scale answers too.
        return Load<Sprite>(ResourceType.NovraTexture, key, ResourcePaths.NameOf(texture))?.Texture;
    }

    public static AudioClip? LoadNovraSound(string path)
    {
        var sound = path.Replace(StorySounds, nameof(ResourceType.NovraSound));
        var (folder, name) = (ResourcePaths.FolderOf(sound), ResourcePaths.NameOf(sound));
        switch (KindOf(sound))
        {
            case "BGM":
                SoundControll.GetInstance().DisabledBgm(false);
                return Load<AudioClip>(ResourceType.NovraSound, sound, name);
            case "Voice":
                var speaker = ResourcePaths.FolderOf(path.Replace(StorySounds, nameof(ResourceType.NovraVoice)));
                EngineLog.Info($"{ResourceType.NovraVoice}   {speaker}  {name}");
                if (!GlobalManager.GetInstance().isFight) SoundControll.GetInstance().DisabledBgm(false);
                return Load<AudioClip>(ResourceType.NovraVoice, speaker, name);
            case "SE":
                return Load<AudioClip>(ResourceType.Sound, $"{folder}/{ResourcePaths.NameOf(folder)}", name);
            default:
                return Load<AudioClip>(ResourceType.NovraSound, "", name);
        }
    }

    private static string? KindOf(string path) => path.Split('/').ElementAtOrDefault(1);
}
