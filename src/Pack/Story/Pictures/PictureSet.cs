using SkiaSharp;

namespace Yorunami.Pack;

/// <summary>
/// Collects the pictures of a place, a thing or a person, and makes the table that tells the scene player where on the screen
/// each picture belongs.
/// </summary>
internal sealed class PictureSet(string owner)
{
    private readonly TabTable table = new("Name", "File", "X", "Y", "Width", "Height", "Move", "Motion");
    private readonly List<PackedAsset> textures = [];

    public IEnumerable<PackedAsset> Assets =>
        [.. textures, PackedAsset.Text($"{StoryFiles.Folder}Pictures/{owner}", table.ToString())];

    /// <summary>A sprite that lies on no sheet, but holds its own drawing.</summary>
    public static PackedAsset Sprite(string path, VectorPicture picture) =>
        PackedAsset.Json(path + Engine.Sprite.Extension, SpriteEntry.Of(picture));

    /// <summary>Adds a picture as a vector drawing, which the game paints.</summary>
    /// <param name="name">
    /// The name by which commands ask for the picture. Pictures with the same name belong together, such as the layers of a
    /// place.
    /// </param>
    /// <param name="parallax">
    /// How far the picture shifts on the screen when the camera moves. With 0 it stays where it is, and with 1 it shifts as far
    /// as the camera.
    /// </param>
    public void Add(
        string name, string file, VectorPicture picture, PictureMotion motion = PictureMotion.None, float parallax = 0) =>
        Add(name, file, [Sprite(PathOf(file), picture)], picture.Bounds, motion, parallax);

    /// <summary>
    /// Adds a picture as pixels. A picture with letters in it needs that, since its drawing would contain the whole font.
    /// </summary>
    public void AddPainted(string name, string file, Rect frame, Action<SKCanvas> draw)
    {
        var painted = new Picture(ResourcePaths.NameOf(file), frame.Size, canvas =>
        {
            canvas.Translate(-frame.X, -frame.Y);
            draw(canvas);
        });
        Add(name, file, Atlas.Single(ResourcePaths.FolderOf(PathOf(file)), painted), frame, PictureMotion.None, parallax: 0);
    }

    private static string PathOf(string file) => $"{ResourceType.NovraTexture}/{file}";

    private void Add(string name, string file, IEnumerable<PackedAsset> assets, Rect frame, PictureMotion motion, float parallax)
    {
        // All pictures of a character are in one bundle, and any other picture has its own.
        var bundle = file.StartsWith("Character/") ? ResourcePaths.FolderOf(PathOf(file)) : PathOf(file);
        textures.AddRange(assets.Select(asset => asset with { Destination = bundle }));
        table.Add(new
        {
            Name = name, File = file, frame.X, frame.Y, frame.Width, frame.Height, Move = parallax, Motion = motion,
        });
    }
}
