namespace Yorunami.Engine;

/// <summary>Lets the reader answer. The answers are set apart by "|"; the scenario goes on alike after each.</summary>
public sealed class ChoiceCommand(StringGrid.Row row) : NovelCommand(row)
{
    public override bool EndsPage => true;

    public override IEnumerable<Wait> Last(NovelPlayer player) =>
        player.reader.Choose(Row["Text"].Split('|'), player.Library.Character(Name));
}
