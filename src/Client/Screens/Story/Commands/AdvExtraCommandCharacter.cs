namespace Yorunami.Client;

/// <summary>
/// The scene command "BGCharacter", which shows a character and lets it speak. Meanwhile all other characters turn grey. The
/// speaker's body and face lie on two layers, and both layers keep their colours.
/// </summary>
public sealed class AdvExtraCommandCharacter(StringGrid.Row row) : CharacterCommand(row)
{
    private const string Body = "キャラ", Face = "表情";

    public override void Execute(NovelPlayer player)
    {
        // An earlier command may have covered the stage with a dark sheet, which would darken the character.
        AdvExtraUIBlackIns.Instance.HideBGSprite();
        var characters = player.stage.characters;
        var layer = LayerIn(characters);
        base.Execute(player);

        characters.ChangeAllColor(layer, characters.FindOrDefault(PartnerOf(layer.Name)));
    }

    private static string PartnerOf(string layer) => layer.Contains(Face) ? layer.Replace(Face, Body) : layer.Replace(Body, Face);

    // The layer on which the character stands already, or otherwise the layer that the row names.
    private NovelLayer LayerIn(NovelLayerGroup characters)
    {
        // The first layer is always empty, so all characters on the stage turn grey.
        if (IsOnlyHeard) return characters.Layers[0];

        return characters.IsContiansDefalutGraphic(Label) ?? characters.FindOrDefault(LayerName);
    }
}
