/*
 * Turns a row's text into a line for the reader, with the speaker that a subclass supplies through
 * SpeakerIn.
 */
namespace Yorunami.Engine;

/// <summary>Shows a text that no character speaks.</summary>
public class TextCommand(StringGrid.Row row) : NovelCommand(row)
{
    public override bool EndsPage => Row["Text"] != "";

    public override IEnumerable<Wait> ExecuteOverTime(NovelPlayer player)
    {
        // A row without text takes no time, so a CharacterCommand can change a picture without
        // speech.
        if (!EndsPage) return [];

        var line = new NovelLine(Row["Text"], SpeakerIn(player.Library), player.Library.Voice(Row["Voice"]))
        {
            VoiceVolumeScale = Row.Number("Volume", otherwise: 1),
        };
        return player.reader.Read(line);
    }

    protected virtual NovelCharacter? SpeakerIn(NovelLibrary library) => null;
}
