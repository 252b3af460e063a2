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

        // Turns all characters grey, except the one on these two layers.
        characters.ChangeAllColor(layer, characters.FindOrDefault(PartnerOf(layer.Name)));
    }

    // For the layer of a character's body, returns the layer of the face. For the layer of the face, returns that of the body.
    private static string PartnerOf(string layer) => layer.Contains(Face) ? layer.Replace(Face, Body) : layer.Replace(Body, Face);

    // The layer on which the character stands already, or otherwise the layer that the row names. A character who is only heard
    // gets an empty layer, so that all characters on the stage turn grey.
    private NovelLayer LayerIn(NovelLayerGroup characters)
    {
        var isOnlyHeard = Hides;

        // No layer has the name of a character, so this finds the default layer, which is always empty.
        if (isOnlyHeard) return characters.FindOrDefault(Label);

        return characters.IsContiansDefalutGraphic(Label) ?? characters.FindOrDefault(LayerName);
    }
}
