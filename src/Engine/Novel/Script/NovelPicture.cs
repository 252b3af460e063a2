namespace Yorunami.Engine;

/// <summary>A texture and where it lies.</summary>
/// <param name="Frame">With y down: for a place from the screen's upper left, else from the point that it stands on.</param>
/// <param name="Move">A place's layer follows the camera by this share.</param>
public sealed record NovelPicture(string File, Rect Frame, float Move, PictureMotion Motion)
{
    internal static NovelPicture Of(StringGrid.Row row) => new(
        row["File"], new Rect(row.Number("X"), row.Number("Y"), row.Number("Width"), row.Number("Height")),
        row.Number("Move"), row.Word<PictureMotion>("Motion"));

    internal Image ShowOn(SceneObject parent, Sprite sprite, Vector2 origin = default)
    {
        var image = new SceneObject(Path.GetFileName(File), parent).Add<Image>();
        (image.Sprite, image.Touchable) = (sprite, false);
        image.Transform.Size = Frame.Size;
        image.Transform.AnchoredPosition = (Frame.Centre - origin) * new Vector2(1, -1);
        return image;
    }
}
