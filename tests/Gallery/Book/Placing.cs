/*
 * Gives the pages short calls for making objects, copies, images and texts at a place measured
 * from the upper left. All of them end in PlaceAt, which alone translates such a place into
 * anchors and offsets, where y runs up.
 */
namespace Yorunami.Gallery;

/// <summary>Puts things on a page. Places are given as in templates: from the parent's upper left, y down.</summary>
public static class Placing
{
    public static SceneObject AddObject(this SceneObject parent, string name, Rect place) =>
        new SceneObject(name, parent).PlaceAt(place);

    public static SceneObject AddCopy(this SceneObject parent, string template, Rect place) =>
        Resources.Find<Template>(template)!.Copy(parent).PlaceAt(place);

    public static Image AddImage(this SceneObject parent, string sprite, Rect place)
    {
        var image = parent.AddObject(sprite, place).Add<Image>();
        // Fails with the sprite's name, so that a misspelt one is noticed at once and not shown as
        // an empty picture.
        image.Sprite = Resources.Find<Sprite>(sprite) ?? throw new ArgumentException($"There is no sprite {sprite}");
        return image;
    }

    public static Text AddText(this SceneObject parent, string value, Rect place, TextStyle style)
    {
        var text = parent.AddObject("Text", place).Add<Text>();
        text.Value = value;
        text.Style = style;
        return text;
    }

    public static SceneObject PlaceAt(this SceneObject thing, Rect place)
    {
        thing.Transform.AnchorMin = thing.Transform.AnchorMax = Vector2.UnitY;
        // Both anchors lie in the parent's upper left corner, so the offsets are distances from
        // there, and y changes its sign. A place at (10, 20) of size 100 × 50 gets the corners
        // (10, -70) and (110, -20).
        thing.Transform.SetOffsets(new Vector2(place.X, -place.Max.Y), new Vector2(place.Max.X, -place.Y));
        return thing;
    }
}
