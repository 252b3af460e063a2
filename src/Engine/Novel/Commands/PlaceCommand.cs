/*
 * Changes the stage's place and, if another was there before, blanks the window and waits for the
 * fade. Execute has to run before ExecuteOverTime, which reads the flag that it sets.
 */
namespace Yorunami.Engine;

/// <summary>Shows another place. An event picture is a place without characters.</summary>
public sealed class PlaceCommand(StringGrid.Row row, bool isEventPicture) : NovelCommand(row)
{
    private readonly Color light = row["Light"] == "" ? Color.White : Color.Parse(row["Light"]);
    private bool replacesAnother;

    public override void LoadAhead(NovelLibrary library) => library.Picture(Name);

    public override void Execute(NovelPlayer player)
    {
        // Read before ShowPlace, or the first place could count as a replacement and cause a wait.
        replacesAnother = player.stage.Place != null;
        player.stage.ShowPlace(Name, player.Library.Picture(Name), light);
        player.stage.IsEventMode = isEventPicture;
        if (replacesAnother) player.reader.window.Blank();
    }

    public override IEnumerable<Wait> ExecuteOverTime(NovelPlayer player) =>
        replacesAnother ? [Wait.UnscaledSeconds(NovelPlace.FadeSeconds)] : [];
}
