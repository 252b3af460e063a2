namespace Yorunami.Engine;

/// <summary>A line that nobody speaks.</summary>
public class TextCommand(StringGrid.Row row) : NovelCommand(row)
{
    public override bool EndsPage => Row["Text"] != "";

    public override IEnumerable<Wait> Last(NovelPlayer player) => !EndsPage ? [] : player.reader.Read(
        new NovelLine(Row["Text"], SpeakerIn(player.Library), player.Library.Voice(Row["Voice"]))
        {
            VoiceVolumeScale = Row.Number("Volume", otherwise: 1),
        });

    protected virtual NovelCharacter? SpeakerIn(NovelLibrary library) => null;
}
