namespace Yorunami.Client;

/// <summary>
/// The scene command "BGCharacter", which shows a character and lets it speak. All others turn grey meanwhile. Body and face of a
/// character lie on two layers, so both of these keep their colours.
/// </summary>
public sealed class AdvExtraCommandCharacter(StringGrid.Row row) : CharacterCommand(row)
{
    private const string Body = "キャラ", Face = "表情";

    public override void Execute(NovelPlayer player)
    {
        AdvExtraUIBlackIns.Instance.HideBGSprite();
        var characters = player.stage.characters;
        var layer = LayerIn(characters);
        base.Execute(player);

        // Turns all characters grey, except the one on these two layers.
        characters.ChangeAllColor(layer, characters.FindOrDefault(PartnerOf(layer.Name)));
    }

    /// <summary>
    /// Returns the other one of the two layers on which a character lies: for the layer of the body that of the face, and for the
    /// layer of the face that of the body.
    /// </summary>
    private static string PartnerOf(string layer) => layer.Contains(Face) ? layer.Replace(Face, Body) : layer.Replace(Body, Face);

    /// <summary>
    /// The layer on which the character stands already, or otherwise the one that the row names. For a character who is only
    /// heard it is an empty layer, so that all others turn grey.
    /// </summary>
    private NovelLayer LayerIn(NovelLayerGroup characters)
    {
        var isOnlyHeard = Hides;

        // No layer has the name of a character, so this finds the default layer. That one is always empty.
        if (isOnlyHeard) return characters.FindOrDefault(Label);

        return characters.IsContiansDefalutGraphic(Label) ?? characters.FindOrDefault(LayerName);
    }
}
