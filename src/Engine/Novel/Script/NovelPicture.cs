namespace Yorunami.Engine;

/// <summary>One part of a picture, such as a layer of a place or a character's face: its texture, place and movement.</summary>
/// <param name="Frame">
/// The texture's rectangle, whose y points down. In a place it is measured from the screen's upper left. In a character or thing
/// it is measured from the point on which the whole picture stands.
/// </param>
/// <param name="Move">How far a layer of a place slides when the camera turns, as a share of the camera's movement.</param>
/// <param name="Motion">How the part moves by itself, as steam and rain do.</param>
public sealed record NovelPicture(string File, Rect Frame, float Move, PictureMotion Motion)
{
    internal static NovelPicture Of(StringGrid.Row row) => new(
        row["File"], new Rect(row.Number("X"), row.Number("Y"), row.Number("Width"), row.Number("Height")),
        row.Number("Move"), row.Word<PictureMotion>("Motion"));

    /// <param name="origin">The point of the frame's space that lies at the parent's middle.</param>
    internal Image ShowOn(SceneObject parent, Sprite sprite, Vector2 origin = default)
    {
        var image = new SceneObject(Path.GetFileName(File), parent).Add<Image>();
        image.Sprite = sprite;
        image.Touchable = false;
        image.Transform.Size = Frame.Size;
        image.Transform.AnchoredPosition = (Frame.Centre - origin) * new Vector2(1, -1);
        return image;
    }
}
