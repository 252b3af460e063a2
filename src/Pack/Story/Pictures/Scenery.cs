using System.Xml.Linq;

namespace Yorunami.Pack;

/// <summary>The places, cut into their layers, and the things that are held up to be seen.</summary>
internal static class Scenery
{
    private const float ThingAboveFloor = 350;

    private static readonly Rect Screen = new(0, 0, 1136, 640);

    public static IEnumerable<PackedAsset> Place(ContentTree content, string name, string file)
    {
        var (svg, set) = (new Collage(content).Read(file), new PictureSet(name));
        foreach (var group in XElement.Parse(svg).Elements().Where(element => element.Name.LocalName == "g"))
        {
            var id = (string)group.Attribute("id")!;
            if (!Enum.TryParse((string?)group.Attribute("data-motion") ?? "none", ignoreCase: true, out PictureMotion motion))
                throw new ContentException(file, 1, $"the layer '{id}' has an unknown motion");
            var layer = Recorder.Piece(Recorder.Groups(svg, id));
            set.Add(name, $"BG/{name}-{id}", Sticker.Cropped(layer, Screen), motion, (float?)group.Attribute("data-move") ?? 0);
        }
        return [.. set.Assets, PictureSet.Sprite("Game/novra/" + name, Recorder.Framed(Recorder.Inside(svg), Screen))];
    }

    public static IEnumerable<PackedAsset> Thing(ContentTree content, string name, string file)
    {
        using var drawing = Recorder.Parse(Recorder.Inside(content.ReadText(file)));
        var (bounds, set) = (Recorder.Measure(drawing), new PictureSet(name));
        var placing = new Placing(bounds.Centre, new(0, -ThingAboveFloor), Scale: 1);
        set.AddPainted(
            name, "Event/" + name, Sticker.FrameOf(bounds, placing), canvas => Sticker.Draw(canvas, drawing, placing));
        return set.Assets;
    }
}
