namespace Yorunami.Client;

/// <summary>"BGCharacterOff": also takes the dark sheet away.</summary>
public sealed class AdvExtraCommandCharacterOff(StringGrid.Row row) : CharacterOffCommand(row)
{
    public override void Execute(NovelPlayer player)
    {
        base.Execute(player);
        AdvExtraUIBlackIns.Instance.HideBGSprite();
    }
}
