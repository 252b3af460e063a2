namespace Yorunami.Client;

/// <summary>The scene command "BGSprite", which shows a picture in front of a dark sheet.</summary>
public sealed class AdvExtraCommandSprite(StringGrid.Row row) : SpriteCommand(row)
{
    public override void Execute(NovelPlayer player)
    {
        // If another picture is in front of the sheet, this puts it back behind.
        AdvExtraUIBlackIns.Instance.HideBGSprite();
        AdvExtraUIBlackIns.Instance.ShowBGSpriteWithObj(Draw(player));
    }
}
