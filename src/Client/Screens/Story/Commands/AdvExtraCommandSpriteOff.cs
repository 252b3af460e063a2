namespace Yorunami.Client;

/// <summary>The scene command "BGSpriteOff", which removes a picture and the dark sheet behind it.</summary>
public sealed class AdvExtraCommandSpriteOff(StringGrid.Row row) : SpriteOffCommand(row)
{
    public override void Execute(NovelPlayer player)
    {
        base.Execute(player);
        AdvExtraUIBlackIns.Instance.HideBGSprite();
    }
}
