namespace Yorunami.Engine;

/// <summary>Shows a picture of a character on a layer, and lets the character speak if the row has a text.</summary>
public class CharacterCommand(StringGrid.Row row) : TextCommand(row)
{
    public string Label => Name;

    public string LayerName => Row["Layer"];

    public bool IsOnlyHeard => Row["Picture"] == "";

    public override void LoadAhead(NovelLibrary library) => library.Picture(Row["Picture"]);

    public override void Execute(NovelPlayer player)
    {
        var characters = player.stage.characters;
        if (IsOnlyHeard)
        {
            characters.Remove(Label);
            return;
        }
        var figure = characters.FindOrDefault(LayerName).Show(Label, player.Library.Picture(Row["Picture"]), Row.Number("X"));
        figure.IsMirrored = Row["Mirrored"] != "";
        figure.Make(Row.Word<Gesture>("Gesture"));
    }

    protected override NovelCharacter SpeakerIn(NovelLibrary library) => library.Character(Label);
}
