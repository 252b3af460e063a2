namespace Yorunami.Engine;

/// <summary>Lets a character leave; without a name, all of them.</summary>
public class CharacterOffCommand(StringGrid.Row row) : NovelCommand(row)
{
    public override void Execute(NovelPlayer player) => player.stage.characters.Remove(Name);
}
