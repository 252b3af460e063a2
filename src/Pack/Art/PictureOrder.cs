using System.Numerics;
using System.Xml;

namespace Yorunami.Pack;

/// <summary>A sprite to be made: its resource path, the drawing's file, and how it is cut.</summary>
internal sealed record PictureOrder(string Path, string Source, Vector2? Size = null, Margins Border = default)
{
    private const float LargestOnSheet = 512;

    /// <summary>Only this plane of a room.</summary>
    public string? Plane { get; init; }

    public Finish Finish { get; init; }

    public string Folder => ResourcePaths.FolderOf(Path);

    /// <summary>Large pictures get a texture of their own, so that showing one doesn't load others.</summary>
    public bool IsLarge(ContentTree content)
    {
        var size = Size ?? ViewBoxSize(content);
        return Math.Max(size.X, size.Y) > LargestOnSheet;
    }

    public Picture Load(ContentTree content)
    {
        var plain = Located(() => Picture.FromSvg(ResourcePaths.NameOf(Path), Svg(content), Size, Border));
        return plain with { Draw = canvas => Finish.Draw(canvas, plain.Draw) };
    }

    private string Svg(ContentTree content)
    {
        var whole = new Collage(content).Read(Source);
        return Plane is null ? whole : RoomPlanes.Only(Plane, whole);
    }

    private Vector2 ViewBoxSize(ContentTree content) => Located(() =>
    {
        using var reader = XmlReader.Create(content.FullPath(Source));
        reader.MoveToContent();
        return reader.GetAttribute("viewBox")?.Split(' ') is [_, _, var width, var height]
            ? new Vector2(float.Parse(width), float.Parse(height))
            : throw new ContentException(Source, 1, "a drawing needs a viewBox");
    });

    private T Located<T>(Func<T> read)
    {
        try
        {
            return read();
        }
        catch (XmlException fault)
        {
            throw new ContentException(Source, fault.LineNumber, fault.Message);
        }
    }
}
