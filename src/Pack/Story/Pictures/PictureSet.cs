namespace Yorunami.Pack;

/// <summary>The textures of a place, a thing or a person, and the table that tells the scene player where each lies.</summary>
internal sealed class PictureSet(string owner)
{
    private readonly TabTable table = new("Name", "File", "X", "Y", "Width", "Height", "Move", "Motion");
    private readonly List<PackedAsset> textures = [];

    public IEnumerable<PackedAsset> Assets => [.. textures, PackedAsset.Text("NovraProject/Pictures/" + owner, table.ToString())];

    public static PackedAsset Sprite(string path, VectorPicture picture) => PackedAsset.Json(
        path + Engine.Sprite.Extension, SpriteEntry.Of(picture) with { Place = picture.Bounds with { X = 0, Y = 0 } });

    /// <param name="file">Begins with its kind. A character's folder is one bundle; any other picture has its own.</param>
    public void Add(string name, string file, VectorPicture picture, PictureMotion motion = PictureMotion.None, float move = 0)
    {
        var (path, frame) = ($"{ResourceType.NovraTexture}/{file}", picture.Bounds);
        textures.Add(Sprite(path, picture) with { Place = file.StartsWith("Character/") ? ResourcePaths.FolderOf(path) : path });
        table.Add(new { Name = name, File = file, frame.X, frame.Y, frame.Width, frame.Height, Move = move, Motion = motion });
    }
}
