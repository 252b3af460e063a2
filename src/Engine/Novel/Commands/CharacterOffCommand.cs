namespace Yorunami.Engine;

/// <summary>Lets a character leave the stage or, without a name, all characters.</summary>
public class CharacterOffCommand(StringGrid.Row row) : NovelCommand(row)
{
    public override void Execute(NovelPlayer player) => player.stage.characters.Remove(Name);
}
