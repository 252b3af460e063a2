namespace Yorunami.Client;

/// <summary>"BGSprite": the picture stands out before a dark sheet.</summary>
public sealed class AdvExtraCommandSprite(StringGrid.Row row) : SpriteCommand(row)
{
    public override void Execute(NovelPlayer player)
    {
        AdvExtraUIBlackIns.Instance.HideBGSprite();
        AdvExtraUIBlackIns.Instance.ShowBGSpriteWithObj(Draw(player));
    }
}
