namespace Yorunami.Engine;

/// <summary>Takes a thing away; without a name, all of them.</summary>
public class SpriteOffCommand(StringGrid.Row row) : NovelCommand(row)
{
    public override void Execute(NovelPlayer player) => player.stage.sprites.Remove(Name);
}
