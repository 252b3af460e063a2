namespace Yorunami.Client;

/// <summary>
/// Connects the engine's player of story scenes to the game. It supplies the game's files, commands and volumes, and the name of
/// the person who plays.
/// </summary>
public sealed class NovraHost : NovelHost
{
    private bool hasAnyoneSpoken;

    private static SoundControll Sound => SoundControll.GetInstance();

    public static string WithPlayerName(string text) =>
        DataManage.GetInstance().playerData is { } player ? text.Replace(StoryFiles.PlayerName, player.name) : text;

    public override NovelFile FileOf(string path, NovelFileType type) => new AssetFileWork(StoryFiles.Folder + path, type);

    public override IBacklogPage NewBacklogPage() => new AdvBacklog();

    public override NovelCommand? CommandOf(StringGrid.Row row) => row["Command"] switch
    {
        "BGCharacter" => new AdvExtraCommandCharacter(row),
        "BGCharacterOff" => new AdvExtraCommandCharacterOff(row),
        "BGSprite" => new AdvExtraCommandSprite(row),
        "BGSpriteOff" => new AdvExtraCommandSpriteOff(row),
        "BGText" => new AdvExtraCommandText(row),
        _ => null,
    };

    public override string Personalise(string text) => WithPlayerName(text);

    // The night stall's street looks different by day.
    public override string PictureFor(string picture)
    {
        var isAtStall = NovraManager.Instance?.scenarioLabel.StartsWith(StoryFiles.StallScenes) == true;
        return isAtStall ? StallStreet.AtThisHour(picture) : picture;
    }

    public override bool HasVoice(string name)
    {
        // All voices of a folder are downloaded in one bundle.
        var folder = $"{ResourceType.NovraVoice}/Voice/{ResourcePaths.FolderOf(name)}";
        return FileManage.Exists(LocalResources.PathOf(ResourcePaths.BundleFile(folder)));
    }

    public override float VolumeOf(NovelChannel channel)
    {
        if (!Sound.IsSoundOn) return 0;
        return Sound.ChosenVolume(channel switch
        {
            NovelChannel.Music => SoundType.BGM,
            NovelChannel.Voice => SoundType.VOICE,
            _ => SoundType.SE,
        });
    }

    public override void OnPageBegins(NovelCommand first)
    {
        if (first is not AdvExtraCommandCharacter) return;

        // Only the first speaker since the start of the game has no such sound.
        if (hasAnyoneSpoken) UiSound.Play("_45_NextLine");
        hasAnyoneSpoken = true;
    }

    // Stops the game's music, because the scene plays its own. Despite the method's name, "false" is what stops the music.
    public override void OnMusicStarts() => Sound.DisabledBgm(isMusicOn: false);

    public override void OnControlUsed() => UiSound.Select();

    public override void OnEndingEarly() => UiSound.Tap();

    public override void OnClearing() => AdvExtraUIBlackIns.Instance.HideBGSprite();
}
