namespace Yorunami.Engine;

/// <summary>Removes a thing from the stage or, without a name, all things.</summary>
public class SpriteOffCommand(StringGrid.Row row) : NovelCommand(row)
{
    public override void Execute(NovelPlayer player) => player.stage.sprites.Remove(Name);
}
