using System.Numerics;
using System.Xml;

namespace Yorunami.Pack;

/// <summary>A sprite that has to be made from a drawing.</summary>
/// <param name="Size">The sprite's size in canvas units, or null for the drawing's own.</param>
internal sealed record PictureOrder(string SpritePath, string DrawingFile, Vector2? Size = null, Margins Border = default)
{
    private const float LargestOnSheet = 512;

    /// <summary>
    /// If only one plane of a room is drawn, the name of that plane (see <see cref="RoomPlanes"/>). Null for the whole drawing.
    /// </summary>
    public string? Plane { get; init; }

    public Finish Finish { get; init; }

    public string Folder => ResourcePaths.FolderOf(SpritePath);

    /// <summary>A large sprite gets a texture of its own, so that no other sprites are loaded when it is shown.</summary>
    public bool IsLarge(ContentTree content)
    {
        var size = Size ?? ViewBoxSize(content);
        return Math.Max(size.X, size.Y) > LargestOnSheet;
    }

    public Picture Load(ContentTree content)
    {
        var plain = LocatingFaults(() => Picture.FromSvg(ResourcePaths.NameOf(SpritePath), Svg(content), Size, Border));
        return plain with { Draw = canvas => Finish.Draw(canvas, plain.Draw) };
    }

    private string Svg(ContentTree content)
    {
        var whole = new Collage(content).Read(DrawingFile);
        return Plane is null ? whole : RoomPlanes.Only(Plane, whole);
    }

    private Vector2 ViewBoxSize(ContentTree content) => LocatingFaults(() =>
    {
        using var reader = XmlReader.Create(content.FullPath(DrawingFile));
        reader.MoveToContent();
        var viewBox = reader.GetAttribute("viewBox")?.Split(' ');
        if (viewBox is not [_, _, var width, var height]) throw new ContentException(DrawingFile, "a drawing needs a viewBox");
        return new Vector2(float.Parse(width), float.Parse(height));
    });

    private T LocatingFaults<T>(Func<T> read)
    {
        try
        {
            return read();
        }
        catch (XmlException fault)
        {
            throw new ContentException(DrawingFile, fault.LineNumber, fault.Message);
        }
    }
}
