namespace Yorunami.Client;

/// <summary>Where the game joins the scene player: its files, its commands, its sounds and the player's name.</summary>
public sealed class NovraHost : NovelHost
{
    private bool isFirstCharacter = true;

    private static SoundControll Sound => SoundControll.GetInstance();

    /// <summary>A text as the player reads it.</summary>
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

    public override string DrawingOf(string picture) =>
        NovraManager.Instance?.scenarioLabel.StartsWith(StoryFiles.StallScenes) == true
            ? StallStreet.AtThisHour(picture)
            : picture;

    public override bool HasVoice(string name) => FileManage.Exists(
        LocalResources.PathOf(ResourcePaths.BundleFile($"{ResourceType.NovraVoice}/Voice/{ResourcePaths.FolderOf(name)}")));

    public override float VolumeOf(NovelChannel channel) => !Sound.IsSoundOn ? 0 : Sound.ChosenVolume(channel switch
    {
        NovelChannel.Music => SoundType.BGM,
        NovelChannel.Voice => SoundType.VOICE,
        _ => SoundType.SE,
    });

    public override void OnPageBegins(NovelCommand first)
    {
        if (first is not AdvExtraCommandCharacter) return;
        if (!isFirstCharacter) UiSound.Play("_45_NextLine");
        isFirstCharacter = false;
    }

    public override void OnMusicStarts() => Sound.DisabledBgm(false);

    public override void OnControlUsed() => UiSound.Select();

    public override void OnEndingAtOnce() => UiSound.Tap();

    public override void OnEnding() => AdvExtraUIBlackIns.Instance.HideBGSprite();
}
