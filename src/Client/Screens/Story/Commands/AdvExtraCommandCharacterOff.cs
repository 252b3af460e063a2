namespace Yorunami.Client;

/// <summary>
/// The scene command "BGCharacterOff", which lets a character leave. It also removes the dark sheet behind a picture.
/// </summary>
public sealed class AdvExtraCommandCharacterOff(StringGrid.Row row) : CharacterOffCommand(row)
{
    public override void Execute(NovelPlayer player)
    {
        base.Execute(player);
        AdvExtraUIBlackIns.Instance.HideBGSprite();
    }
}
