namespace Yorunami.Client;

/// <summary>"BGSpriteOff": the dark sheet goes with the picture.</summary>
public sealed class AdvExtraCommandSpriteOff(StringGrid.Row row) : SpriteOffCommand(row)
{
    public override void Execute(NovelPlayer player)
    {
        base.Execute(player);
        AdvExtraUIBlackIns.Instance.HideBGSprite();
    }
}
