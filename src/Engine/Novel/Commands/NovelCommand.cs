namespace Yorunami.Engine;

/// <summary>One row of a scenario.</summary>
public abstract class NovelCommand(StringGrid.Row row)
{
    /// <summary>It waits for the reader.</summary>
    public virtual bool EndsPage => false;

    protected StringGrid.Row Row => row;

    protected string Name => row["Name"];

    /// <summary>Asks for what it will show, so that this is painted by the time its turn comes.</summary>
    public virtual void LoadAhead(NovelLibrary library) { }

    /// <summary>What happens at once.</summary>
    public virtual void Execute(NovelPlayer player) { }

    /// <summary>What the next command has to wait for.</summary>
    public virtual IEnumerable<Wait> Last(NovelPlayer player) => [];

    internal static NovelCommand? Of(StringGrid.Row row) => row["Command"] switch
    {
        "Character" => new CharacterCommand(row),
        "CharacterOff" => new CharacterOffCommand(row),
        "Text" => new TextCommand(row),
        "Sprite" => new SpriteCommand(row),
        "SpriteOff" => new SpriteOffCommand(row),
        "Place" => new PlaceCommand(row, isEventPicture: false),
        "EventPicture" => new PlaceCommand(row, isEventPicture: true),
        "Choice" => new ChoiceCommand(row),
        "Title" => new Instant(row, player => player.reader.ShowTitle(row["Name"], row["Text"])),
        "Music" => new Instant(row, player => player.sounds.PlayMusic(row["Name"])),
        "Sound" => new Instant(row, player => player.sounds.PlayEffect(row["Name"])),
        _ => Unknown(row),
    };

    private static NovelCommand? Unknown(StringGrid.Row row)
    {
        EngineLog.Error($"{row}: there is no command '{row["Command"]}'");
        return null;
    }

    private sealed class Instant(StringGrid.Row row, Action<NovelPlayer> act) : NovelCommand(row)
    {
        public override void Execute(NovelPlayer player) => act(player);
    }
}
