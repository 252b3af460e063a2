/*
 * Shows the row's picture on a stage layer; Draw returns the graphic, so that a subclass can
 * adjust it further.
 */
namespace Yorunami.Engine;

/// <summary>Shows a thing in front of the characters.</summary>
public class SpriteCommand(StringGrid.Row row) : NovelCommand(row)
{
    public override void LoadAhead(NovelLibrary library) => library.Picture(Name);

    public override void Execute(NovelPlayer player) => Draw(player);

    protected NovelGraphic Draw(NovelPlayer player)
    {
        var sprite = player.stage.sprites.FindOrDefault(Row["Layer"]).Show(Name, player.Library.Picture(Name), Row.Number("X"));
        // Without a number in the row, the sprite keeps the fade time it has.
        sprite.FadeSeconds = Row.Number("Fade", otherwise: sprite.FadeSeconds);
        return sprite;
    }
}
