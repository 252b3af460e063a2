using SkiaSharp;

namespace Yorunami.Pack;

/// <summary>The textures of a place, a thing or a person, and the table that tells the scene player where each lies.</summary>
internal sealed class PictureSet(string owner)
{
    private readonly TabTable table = new("Name", "File", "X", "Y", "Width", "Height", "Move", "Motion");
    private readonly List<PackedAsset> textures = [];

    public IEnumerable<PackedAsset> Assets =>
        [.. textures, PackedAsset.Text($"{StoryFiles.Folder}Pictures/{owner}", table.ToString())];

    public static PackedAsset Sprite(string path, VectorPicture picture) => PackedAsset.Json(
        path + Engine.Sprite.Extension, SpriteEntry.Of(picture) with { Place = picture.Bounds with { X = 0, Y = 0 } });

    public void Add(string name, string file, VectorPicture picture, PictureMotion motion = PictureMotion.None, float move = 0) =>
        Add(name, file, [Sprite(PathOf(file), picture)], picture.Bounds, motion, move);

    /// <summary>A picture with lettering is shipped as pixels: a recording would hold the whole font.</summary>
    public void AddPainted(string name, string file, Rect frame, Action<SKCanvas> draw)
    {
        var painted = new Picture(ResourcePaths.NameOf(file), frame.Size, canvas =>
        {
            canvas.Translate(-frame.X, -frame.Y);
            draw(canvas);
        });
        Add(name, file, Atlas.Single(ResourcePaths.FolderOf(PathOf(file)), painted), frame, PictureMotion.None, move: 0);
    }

    private static string PathOf(string file) => $"{ResourceType.NovraTexture}/{file}";

    // A character's folder is one bundle; any other picture has its own.
    private void Add(string name, string file, IEnumerable<PackedAsset> assets, Rect frame, PictureMotion motion, float move)
    {
        var bundle = file.StartsWith("Character/") ? ResourcePaths.FolderOf(PathOf(file)) : PathOf(file);
        textures.AddRange(assets.Select(asset => asset with { Place = bundle }));
        table.Add(new { Name = name, File = file, frame.X, frame.Y, frame.Width, frame.Height, Move = move, Motion = motion });
    }
}
