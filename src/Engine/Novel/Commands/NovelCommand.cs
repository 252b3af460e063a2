namespace Yorunami.Engine;

/// <summary>A command of a scenario: one row of its table.</summary>
public abstract class NovelCommand(StringGrid.Row row)
{
    /// <summary>Whether the command waits for the reader, so that the next one begins a new page.</summary>
    public virtual bool EndsPage => false;

    protected StringGrid.Row Row => row;

    protected string Name => row["Name"];

    /// <summary>Loads the command's pictures. Called some commands earlier, so that they are ready in time.</summary>
    public virtual void LoadAhead(NovelLibrary library) { }

    /// <summary>Does the part of the command that takes no time.</summary>
    public virtual void Execute(NovelPlayer player) { }

    /// <summary>Does the part of the command that takes time. The next command waits for its end.</summary>
    public virtual IEnumerable<Wait> ExecuteOverTime(NovelPlayer player) => [];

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

        // The row of a title has the episode as "Name", and the title itself as "Text".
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
