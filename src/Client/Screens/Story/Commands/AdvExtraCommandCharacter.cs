namespace Yorunami.Client;

/// <summary>"BGCharacter": the speaker's body and face keep their colours, everybody else turns grey.</summary>
public sealed class AdvExtraCommandCharacter(StringGrid.Row row) : CharacterCommand(row)
{
    private const string Body = "キャラ", Face = "表情";

    public override void Execute(NovelPlayer player)
    {
        AdvExtraUIBlackIns.Instance.HideBGSprite();
        var characters = player.stage.characters;
        var layer = Hides
            ? characters.FindOrDefault(Label)
            : characters.IsContiansDefalutGraphic(Label) ?? characters.FindOrDefault(LayerName);
        base.Execute(player);
        characters.ChangeAllColor(layer, characters.FindOrDefault(PartnerOf(layer.Name)));
    }

    private static string PartnerOf(string layer) => layer.Contains(Face) ? layer.Replace(Face, Body) : layer.Replace(Body, Face);
}
