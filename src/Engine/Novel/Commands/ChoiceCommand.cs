namespace Yorunami.Engine;

/// <summary>
/// Lets the reader choose between several answers, separated by "|". The scenario goes on in the same way after each.
/// </summary>
public sealed class ChoiceCommand(StringGrid.Row row) : NovelCommand(row)
{
    public override bool EndsPage => true;

    public override IEnumerable<Wait> ExecuteOverTime(NovelPlayer player) =>
        player.reader.Choose(Row["Text"].Split('|'), player.Library.Character(Name));
}
