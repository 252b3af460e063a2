namespace Yorunami.Client;

// Loads the pictures and sounds of story scenes. The scripts name them by other paths than the rest of the game.
public static partial class ResoucesManage
{
    private const string StoryTextures = StoryFiles.Folder + "Texture", StorySounds = StoryFiles.Folder + "Sound";

    private const string OnlyBuiltIn = "";

    public static Texture? LoadNovraTexture2D(string path)
    {
        var texture = path.Replace(StoryTextures, nameof(ResourceType.NovraTexture));

        // Each scenery has a bundle of its own. The pictures of a character share the bundle of their folder.
        var bundle = KindOf(texture) switch
        {
            "BG" or "Event" => texture,
            "Character" => ResourcePaths.FolderOf(texture),
            _ => OnlyBuiltIn,
        };

        // A vector drawing has no texture of its own. As a sprite it gets one, which is painted in the window's size.
        return Load<Sprite>(ResourceType.NovraTexture, bundle, ResourcePaths.NameOf(texture))?.Texture;
    }

    /// <summary>
    /// Loads a sound of a story scene. For music, and outside fights also for voices, this stops the game's own music.
    /// </summary>
    public static AudioClip? LoadNovraSound(string path)
    {
        var sound = path.Replace(StorySounds, nameof(ResourceType.NovraSound));
        var folder = ResourcePaths.FolderOf(sound);
        var name = ResourcePaths.NameOf(sound);
        switch (KindOf(sound))
        {
            case "BGM":
                SoundControll.GetInstance().DisabledBgm(isMusicOn: false);
                return Load<AudioClip>(ResourceType.NovraSound, sound, name);
            case "Voice":
                var speakerFolder = ResourcePaths.FolderOf(path.Replace(StorySounds, nameof(ResourceType.NovraVoice)));
                EngineLog.Info($"{ResourceType.NovraVoice}   {speakerFolder}  {name}");

                if (!GlobalManager.GetInstance().isFight) SoundControll.GetInstance().DisabledBgm(isMusicOn: false);
                return Load<AudioClip>(ResourceType.NovraVoice, speakerFolder, name);
            case "SE":
                // The key of the bundle with all effects has the name of their folder twice: ".../SE/SE".
                return Load<AudioClip>(ResourceType.Sound, $"{folder}/{ResourcePaths.NameOf(folder)}", name);
            default:
                return Load<AudioClip>(ResourceType.NovraSound, OnlyBuiltIn, name);
        }
    }

    // The second folder of a path, such as "BGM" or "Voice", or null.
    private static string? KindOf(string path) => path.Split('/').ElementAtOrDefault(1);
}
